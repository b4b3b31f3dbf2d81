/*
 * Renders the form for a weight and a height, and leaves its state and the saving to
 * useMeasurementInfoData. The measurement is held in kilograms and centimetres; textsOf turns it
 * into the text of the boxes, and fieldsOf picks the boxes for the units in use. Pressing a box
 * notes its field and presents the sheet, whose wheels write straight back to the form, so closing
 * the sheet has nothing left to take over. While a save or a change of units runs, the date, the
 * boxes and the buttons below them are disabled.
 */
import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Screens } from '@/analytics/names'
import { checkToken } from '@/api/session/checkToken'
import { MeasurementEditorAnimation } from '@/assets/animations/measuring'
import type { RootParams } from '@/bridge/routes'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SolidButton } from '@/components/buttons/SolidButton'
import { DateRow } from '@/components/details/DateRow'
import { DetailLabel } from '@/components/details/DetailLabel'
import { Header } from '@/components/headers/Header'
import { LeaveModal } from '@/components/modals/LeaveModal'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { Text } from '@/components/Text'
import { accentDefault, alertDefault, bgDefault, DeviceMetrics, txtMute, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'
import { useNewEntryView } from '../form/useNewEntryView'
import { PickMetricValueModal, wheelsSheetHeight } from './PickMetricValueModal'
import { useMeasurementInfoData } from './useMeasurementInfoData'
import { fieldsOf, type MeasurementField, textsOf } from './values'

/** A save should not have to wait for that. */
const renewToken = () => void checkToken()

interface MeasurementInfoScreenProps {
  route: { params: RootParams['MeasurementInfo'] }
}

/** Takes down how much somebody weighs and how tall they are. */
export function MeasurementInfoScreen({ route: { params } }: MeasurementInfoScreenProps) {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { bottom } = useSafeAreaInsets()
  // Read live, so that the sheet follows when the window changes. At a height of 640, 55% would be
  // 352, which is less than the 380 of wheelsSheetHeight, so 380 is used.
  const { height: windowHeight } = useWindowDimensions()
  const sheet = useRef<BottomSheetRef>(null)
  // The box pressed last. The initial 'kg' is only a filler, also for imperial units, because open
  // sets the field whenever it presents the sheet.
  const [focusMetricValue, setFocusMetricValue] = useState<MeasurementField>('kg')
  // True until the sheet rests, and again once it is dismissed, so that the next opening starts
  // with the preloader too.
  const [pickerLoading, setPickerLoading] = useState(true)
  const data = useMeasurementInfoData(params)
  const { measurement, unitSystem, loading, date, setDate, showError, onChangeUnit, save } = data
  // Holds all six fields whatever the units are: 3.6 kg gives "3.6" for kg, and "7" and "15" for
  // lb and oz. The rows below take the ones they need.
  const texts = textsOf(measurement)

  useNewEntryView(Screens.MeasurementAdd, !params.editPost)
  // The callback is defined outside the component because useFocusEffect runs again when it is
  // given a new function. It returns nothing, since a returned value would be taken for a cleanup,
  // and a promise is not one.
  useFocusEffect(renewToken)

  // The field decides which wheels the sheet shows. Pounds and ounces come together whichever of
  // the two was pressed, and so do feet and inches.
  const open = (field: MeasurementField) => {
    setFocusMetricValue(field)
    sheet.current?.present()
  }

  // fieldsOf puts the weight first, so row 0 is labelled as the weight and row 1 as the height. A
  // box is muted when its text has no digit from 1 to 9: "0.0" and "0" are muted, "0.5" is not.
  return (
    <View style={styles.screen}>
      <Header renderCross titleText={t('LogMeasurements')} onPress={() => navigation.navigate('Timeline')} />
      <ScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + 20 }]}>
        {/* What is changed while a save is on its way would go with the form. */}
        <DateRow date={date} onChange={setDate} format="D MMMM YYYY" disabled={loading} />
        {fieldsOf(unitSystem).map((fields, row) => (
          <View key={fields[0]} style={styles.row}>
            <DetailLabel>{t(row ? 'Height' : 'Weight')}</DetailLabel>
            {fields.map((field) => (
              <View key={field} style={styles.value}>
                <CustomPressable
                  aria-label={`${texts[field]} ${t(field)}`}
                  disabled={loading}
                  buttonStyle={styles.box}
                  onPress={() => open(field)}
                >
                  <Text variant="bold14" style={!/[1-9]/.test(texts[field]) && styles.empty}>
                    {texts[field]}
                  </Text>
                </CustomPressable>
                {/* The button below says what this does, and keys and screen readers need it once. */}
                <CustomPressable
                  aria-hidden
                  focusable={false}
                  disabled={loading}
                  buttonStyle={styles.unit}
                  onPress={onChangeUnit}
                >
                  <Text variant="medium14">{t(field)}</Text>
                </CustomPressable>
              </View>
            ))}
          </View>
        ))}
        {showError && (
          <Text role="alert" variant="medium14" style={styles.error}>
            {t('AtLeastOneRequired')}
          </Text>
        )}
        <CustomPressable
          title={t('changeUnit')}
          disabled={loading}
          buttonStyle={styles.change}
          titleStyle={styles.changeTitle}
          onPress={onChangeUnit}
        />
        <View style={styles.footer}>
          <AnimationView source={MeasurementEditorAnimation} style={styles.animation} />
          <SolidButton
            title={t('save')}
            width={DeviceMetrics.window.width - 30}
            shouldRenderLoadingAnimation
            loading={loading}
            disabled={loading}
            func={save}
          />
        </View>
      </ScrollView>
      <BottomSheet
        ref={sheet}
        height={Math.max(0.55 * windowHeight, wheelsSheetHeight)}
        label={t('LogMeasurements')}
        onRest={() => setPickerLoading(false)}
        onDismiss={() => setPickerLoading(true)}
      >
        <PickMetricValueModal
          focusValue={focusMetricValue}
          measurement={measurement}
          setMeasurement={data.setMeasurement}
          loading={pickerLoading}
          onCloseBottomSheet={() => sheet.current?.dismiss()}
        />
      </BottomSheet>
      <LeaveModal {...data.question} />
    </View>
  )
}

/**
 * Taken once when the module loads, so the animation keeps its size if the window changes later. A
 * width of 390 makes it 145 wide and 195 high.
 */
const { width } = DeviceMetrics.window

/**
 * flexGrow on both content and footer pushes the save button to the lower end when the form is
 * shorter than the screen; a longer form scrolls.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  content: { flexGrow: 1, paddingHorizontal: 20 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 66 },
  /** Two of them, as for pounds and ounces, have to share the smallest phones. */
  value: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  box: { flexShrink: 1, width: 70, height: 50, borderRadius: 15, backgroundColor: bgDefault },
  empty: { color: txtMute },
  unit: { minWidth: 44, height: 50, paddingHorizontal: 10 },
  error: { marginTop: 8, color: alertDefault },
  change: { alignSelf: 'flex-start', minHeight: 44 },
  changeTitle: { fontSize: 14, color: accentDefault },
  footer: { flexGrow: 1, alignItems: 'center', justifyContent: 'flex-end', gap: 20, paddingTop: 10 },
  animation: { width: width / 2 - 50, height: width / 2 },
})
