/*
 * Lets the user pick one of the template's colours from a row of swatches that acts as a radio
 * group. The choice is not kept here: a press reports the colour code, and the swatch is marked
 * once that code comes back as value.
 */
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { DeviceMetrics, selectorDefault } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import type { TemplateItem } from '@/store'
import { FieldBox } from './FieldBox'

interface ColorFieldProps {
  item: TemplateItem
  /**
   * One of the colour codes of the item, or an empty string while nothing is chosen; then no
   * swatch is marked.
   */
  value: string
  onChange: (value: string) => void
}

/** One colour out of several. */
export function ColorField({ item, value, onChange }: ColorFieldProps) {
  const { t } = useTranslation()
  // Serves as caption, as name of the group when the item has none, and, with a number from 1 up,
  // as name of each swatch, since a colour has no words of its own.
  const label = t('studioCustomizeChooseColor')
  return (
    <FieldBox title={item.textPlaceholder} style={styles.box}>
      <View role="radiogroup" aria-label={item.textPlaceholder ?? label} style={styles.row}>
        {item.colors?.map(({ colorCode }, i) => {
          // Compared letter by letter, so the same colour written in another way does not count as
          // chosen. The code is also the React key and has to be unique within the item.
          const isChosen = colorCode === value
          return (
            <CustomPressable
              key={colorCode}
              role="radio"
              aria-label={`${label} ${i + 1}`}
              aria-checked={isChosen}
              buttonStyle={[styles.frame, isChosen && styles.chosen]}
              onPress={() => onChange(colorCode)}
            >
              <View style={[isChosen ? styles.inner : styles.whole, { backgroundColor: colorCode }]} />
            </CustomPressable>
          )
        })}
      </View>
      <Text variant="medium12" style={styles.caption}>
        {label}
      </Text>
    </FieldBox>
  )
}

/**
 * In a window 375 wide this gives 30, and with the margins a swatch takes 42.
 */
const side = DeviceMetrics.window.width / 12.5

/**
 * With a side of 30 the frame leaves 26 inside its border. The chosen swatch is 22, so a gap of 2
 * shows around it; the others are 28 and reach into the transparent border.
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
  },
  /** As large with its frame as without, so that nothing moves. */
  frame: { width: side, height: side, margin: 6, borderWidth: 2, borderColor: 'transparent', borderRadius: 9 },
  chosen: { borderColor: selectorDefault },
  inner: { width: side - 8, height: side - 8, borderRadius: 5 },
  whole: { width: side - 2, height: side - 2, borderRadius: 7 },
  caption: { marginBottom: 10 },
})
