import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Wheel, WheelBand } from '@/components/dates/Wheel'
import { Text } from '@/components/Text'
import { DeviceMetrics } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation, writtenNumber } from '@/localization/translate'
import { type Measurement, type MeasurementField, weightFields, wheelsOf } from './values'

interface PickMetricValueModalProps {
  /** The box that was pressed. */
  focusValue: MeasurementField
  measurement: Measurement
  setMeasurement: (measurement: Measurement) => void
  /** The sheet is still on its way: it moves better without hundreds of rows. */
  loading: boolean
  onCloseBottomSheet: () => void
}

/** Of a sheet in which the wheels and the button are seen whole. */
export const wheelsSheetHeight = 380

/** The wheels for a weight or a height, in the units of the box. */
export function PickMetricValueModal(props: PickMetricValueModalProps) {
  const { focusValue, measurement, setMeasurement, loading, onCloseBottomSheet } = props
  const { t } = useTranslation()
  const isLow = useWindowDimensions().height < wheelsSheetHeight // in others, a swipe is for the wheels alone
  if (loading) return <Preloader showPreloader grayPreloader isConfined />

  const title = t(weightFields.includes(focusValue) ? 'setWeight' : 'setHeight')
  const wheels = Object.entries(wheelsOf(focusValue, measurement))
  return (
    <ScrollView scrollEnabled={isLow} contentContainerStyle={styles.sheet}>
      <Text role="heading" variant="bold18">
        {title}
      </Text>
      <View style={styles.wheels}>
        <WheelBand />
        {wheels.map(
          ([unit, wheel]) =>
            wheel && (
              <View key={unit} style={styles.part}>
                <Wheel
                  label={unit === '.' ? title : `${title}, ${t(unit as MeasurementField)}`}
                  width={76}
                  values={numbersTo(Math.max(wheel.last, wheel.value))}
                  value={wheel.value}
                  onChange={(value) => setMeasurement(wheel.turn(value))}
                />
                <Text variant="semiBold18">
                  {unit === '.' ? writtenNumber(0.1).charAt(1) : t(unit as MeasurementField)}
                </Text>
              </View>
            ),
        )}
      </View>
      <SolidButton title={t('Set')} width={DeviceMetrics.window.width - 40} func={onCloseBottomSheet} />
    </ScrollView>
  )
}

const columns = new Map<number, number[]>()

/** The same list each time, so that a wheel does not build its rows anew. */
function numbersTo(last: number) {
  const column = columns.get(last) ?? Array.from({ length: last + 1 }, (_, number) => number)
  columns.set(last, column)
  return column
}

const styles = StyleSheet.create({
  sheet: { flexGrow: 1, alignItems: 'center', justifyContent: 'space-between', paddingTop: 16, paddingBottom: 30 },
  wheels: { flexDirection: 'row', gap: 10, paddingHorizontal: 14 },
  part: { flexDirection: 'row', alignItems: 'center', gap: 4 },
})
