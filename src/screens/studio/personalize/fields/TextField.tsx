/*
 * Shows a text entry in two forms: as a box to press while the form is filled in, and as plain
 * words when it is read back. Neither of them edits anything: the value comes from outside, and a
 * press is only reported through `onPress`. Both change their layout with `screenShotUrl`,
 * centring the text where the item has a picture and leaving it at the start where it has none.
 */
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { LineIcon } from '@/components/icons/LineIcon'
import { Text } from '@/components/Text'
import { FONT_MONTSERRAT, txtQuiet, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import type { TemplateItem } from '@/store'
import { UNIQUE_FORM_FIELDS } from '@/workflows/studio/order'
import { FieldBox } from './FieldBox'

interface TextFieldProps {
  item: TemplateItem
  value: string
  /** What is wrong with it; a text where that is more than that it is missing. */
  error?: { message?: string }
  /** Opens the sheet in which it is written. */
  onPress: () => void
}

/** Shows what was written, and leads to where it is changed. */
export function TextField({ item, value, error, onPress }: TextFieldProps) {
  const { t } = useTranslation()
  const { key, textPlaceholder, screenShotUrl, textValidationRules } = item
  const isTitle = key.includes(UNIQUE_FORM_FIELDS.VIDEO_NAME)
  // Used where the error brings no text of its own. A title of two blanks, for example, fails its
  // rule with a bare `false`, so the message is empty and this one is shown instead.
  const missing = t(isTitle ? 'studioTemplateItemErrorVideoName' : 'studioTemplateItemErrorMessage')
  // Without a picture this is the empty value itself, which a style array skips.
  const align = screenShotUrl && styles.centred

  // The placeholder appears once at most: as the faded text while nothing is written, or as the
  // small caption above a value when there is a picture. With a value and no picture it is not
  // visible at all, so the label for screen readers still names the field: "Name" and "Mia" become
  // "Name: Mia", and an empty value leaves no colon behind.
  return (
    <FieldBox
      error={error && (error.message || missing)}
      isLow={!screenShotUrl}
      style={[styles.box, textValidationRules?.multiLines && styles.tall]}
    >
      <CustomPressable
        aria-label={[textPlaceholder, value].filter(Boolean).join(': ')}
        pressedOpacity={0.5}
        buttonStyle={[styles.button, !screenShotUrl && styles.lowButton]}
        onPress={onPress}
      >
        {!!value && !!screenShotUrl && (
          <Text variant="medium12" numberOfLines={2} style={styles.caption}>
            {textPlaceholder}
          </Text>
        )}
        <Text
          variant="semiBold14"
          numberOfLines={4}
          style={[styles.text, align, !value && styles.placeholder, !value && !screenShotUrl && styles.italic]}
        >
          {value || textPlaceholder}
        </Text>
        <View style={styles.pen}>
          <LineIcon name="pencil" size={20} />
        </View>
      </CustomPressable>
    </FieldBox>
  )
}

/** What was written, as it is read before the film is ordered. One of several lines opens to be read whole. */
export function WrittenText({ item, value, onPress }: Omit<TextFieldProps, 'error'>) {
  const { previewPlaceholder, textPlaceholder, screenShotUrl, textValidationRules } = item
  // The second test goes by the English wording of the placeholder, so a change of that wording
  // changes which entries count as long.
  const isLong = textValidationRules?.multiLines || textPlaceholder?.includes('Write a personal message')
  const align = screenShotUrl && styles.centred
  // Long entries are cut after three lines and can be pressed to be opened. Others have no limit
  // of lines, so there is nothing more to open and the press is disabled.
  return (
    <CustomPressable
      disabled={!isLong}
      buttonStyle={[styles.written, !screenShotUrl && styles.alone]}
      onPress={onPress}
    >
      <Text variant="semiBold14" style={[styles.header, align, !screenShotUrl && styles.muted]}>
        {previewPlaceholder || textPlaceholder}
      </Text>
      <Text
        variant="bold16"
        numberOfLines={isLong ? 3 : undefined}
        style={[styles.words, align, textValidationRules?.keyboardType === 'numeric' && styles.number]}
      >
        {value}
      </Text>
    </CustomPressable>
  )
}

/**
 * The pen takes up 8 + 20 = 28 points from the edge, and the 40 kept free in `lowButton` and
 * `caption` hold the text clear of it. `number` has to come after `words` in the style array, as
 * digits of size 64 don't fit a line height of 22.
 */
const styles = StyleSheet.create({
  box: { justifyContent: 'flex-start' },
  tall: { minHeight: 150 },
  button: { flexGrow: 1, alignSelf: 'stretch', paddingHorizontal: 12, paddingVertical: 34 },
  lowButton: { minHeight: 60, paddingVertical: 16, paddingEnd: 40 },
  caption: { position: 'absolute', top: 10, left: 12, right: 40, color: txtQuiet },
  text: { alignSelf: 'stretch', lineHeight: 19 },
  centred: { textAlign: 'center' },
  placeholder: { opacity: 0.5 },
  italic: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD_ITALIC },
  pen: { position: 'absolute', top: 8, right: 8 },
  written: { alignItems: 'stretch', paddingVertical: 12 },
  alone: { marginBottom: 10, paddingHorizontal: 25, backgroundColor: white },
  header: { lineHeight: 19 },
  muted: { color: txtQuiet },
  words: { marginTop: 6, lineHeight: 22 },
  number: { fontFamily: FONT_MONTSERRAT.EXTRA_BOLD, fontSize: 64, lineHeight: 74 },
})
