/*
 * Offers several pictures as a radio group while the form is filled in, and shows just the chosen
 * one, larger, when it is read back. The value is the address of the chosen picture; a press hands
 * it to onChange and the mark follows when value changes.
 */
import { StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { btnDisabled, DeviceMetrics, selectorDefault } from '@/components/tokens'
import { Image } from '@/platform/views/Image'
import type { TemplateItem } from '@/store'
import { FieldBox } from './FieldBox'

interface PhotoChoiceFieldProps {
  item: TemplateItem
  /**
   * The photoUrl of an option, so these addresses have to differ within an item.
   */
  value: string
  isPreview: boolean
  onChange: (value: string) => void
}

/** One picture out of several. */
export function PhotoChoiceField({ item, value, isPreview, onChange }: PhotoChoiceFieldProps) {
  const { options = [], textPlaceholder } = item
  // Undefined while nothing is chosen or no option has that address any more. The preview then has
  // neither a title nor a picture.
  const chosen = options.find(({ photoUrl }) => photoUrl === value)
  // The title changes with the mode: the question while choosing, the name of the choice
  // afterwards. In the preview the options shrink to the chosen one, which is disabled and goes
  // without the mark, as there is nothing to compare it with.
  return (
    <FieldBox title={isPreview ? chosen?.titlePlaceholder : textPlaceholder} style={styles.box}>
      <View role="radiogroup" aria-label={textPlaceholder} style={styles.row}>
        {(isPreview ? options.filter((option) => option === chosen) : options).map((option) => (
          <CustomPressable
            key={option.photoUrl}
            role="radio"
            aria-label={option.titlePlaceholder}
            aria-checked={option === chosen}
            disabled={isPreview}
            buttonStyle={[styles.option, option === chosen && !isPreview && styles.chosen]}
            onPress={() => onChange(option.photoUrl)}
          >
            <Image
              source={getCachedUrl(option.photoUrl)}
              accessibilityLabel=""
              contentFit="contain"
              style={isPreview ? styles.large : styles.small}
            />
          </CustomPressable>
        ))}
      </View>
    </FieldBox>
  )
}

/** Four stand beside each other. */
const side = DeviceMetrics.window.width / 10.5

/**
 * In a window 375 wide a small picture is about 35.7. Padding and border add 8, so four with three
 * gaps of 5 take about 190. The large one is about 82.
 */
const styles = StyleSheet.create({
  box: { justifyContent: 'flex-start' },
  row: {
    flexGrow: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'center',
    gap: 5,
    paddingVertical: 8,
  },
  option: { padding: 2, borderWidth: 2, borderColor: btnDisabled, borderRadius: 10 },
  chosen: { borderColor: selectorDefault },
  small: { width: side, height: side },
  large: { width: 2.3 * side, height: 2.3 * side },
})
