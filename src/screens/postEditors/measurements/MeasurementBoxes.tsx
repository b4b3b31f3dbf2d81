/*
 * Draws one tile for the weight and one for the height, each number followed by its unit in a
 * lighter font. The unit system is read from the store, so the tiles follow when it changes, and
 * amountsOf turns the two numbers into rows of value and unit.
 */
import { StyleSheet, View } from 'react-native'
import { Text, TextSpan } from '@/components/Text'
import { FONT_MONTSERRAT, measurementTileBox } from '@/components/tokens'
import { amountsOf } from '@/formats/amounts'
import { useTranslation } from '@/localization/translate'
import { useCustomSelector } from '@/store'

/** Kilograms and centimetres, shown in the user's own units. */
export function MeasurementBoxes({ weight, height }: { weight?: number | null; height?: number | null }) {
  const { t } = useTranslation()
  const unitSystem = useCustomSelector((state) => state.unitSystem)

  // A missing weight or height counts as 0 and keeps its tile: 3.5 kg without a height reads "3.5
  // kg" above "0 cm".
  return amountsOf(weight ?? 0, height ?? 0, unitSystem).map((amounts, row) => (
    <View key={row ? 'height' : 'weight'} style={styles.box}>
      <Text style={styles.amount}>
        {amounts.map(([value, unit], at) => (
          <TextSpan key={unit}>
            {at > 0 && '  '}
            {value}
            <TextSpan style={styles.unit}>{`\u00a0${t(unit)}`}</TextSpan>
          </TextSpan>
        ))}
      </Text>
    </View>
  ))
}

const styles = StyleSheet.create({
  box: {
    alignSelf: 'stretch',
    minHeight: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: measurementTileBox,
  },
  amount: { fontFamily: FONT_MONTSERRAT.BOLD, fontSize: 25, lineHeight: 34, textAlign: 'center' },
  unit: { fontFamily: FONT_MONTSERRAT.MEDIUM },
})
