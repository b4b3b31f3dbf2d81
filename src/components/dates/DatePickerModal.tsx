/*
 * Picks a date in one of two ways, chosen by `dateDialog.isOffered`: an effect opens the device's
 * dialog, or a modal shows a card with wheels. Both report through `onChangeDate` and close
 * through `setShowDatePicker`. On the card a turn of the wheels changes only local state, and the
 * caller hears of the date when the set button is pressed.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { dateDialog } from '@/platform/device/dateDialog'
import { CrossButton } from '../buttons/CrossButton'
import { SolidButton } from '../buttons/SolidButton'
import { Modal } from '../modals/Modal'
import { Text } from '../Text'
import { DeviceMetrics, white } from '../tokens'
import { DateWheels } from './DateWheels'

interface DatePickerModalProps {
  showDatePicker: boolean
  setShowDatePicker: (isShown: boolean) => void
  /** Where the picker opens. All dates are those of the device: `dateOfDay` and `calendarDay` turn stored days. */
  date: Date
  minDate?: Date
  maxDate?: Date
  /**
   * Both ways pass undefined as the event, so only the date tells anything.
   */
  onChangeDate: (event: undefined, date: Date) => void
  title: string
  /**
   * A prefix: `birth` gives `birth_datePicker`, `birth_setButton` and `birth_backButton` on the
   * card.
   */
  testID?: string
}

/** Lets a person choose a day: in the system's own dialog where it has one, else on wheels. */
export function DatePickerModal({ showDatePicker, setShowDatePicker, ...picker }: DatePickerModalProps) {
  const close = () => setShowDatePicker(false)
  // As an effect event it reads the latest props without being a dependency, so a new date or
  // callback does not open the dialog a second time.
  const openDialog = useEffectEvent(() =>
    dateDialog.open({ ...picker, onPick: (date) => picker.onChangeDate(undefined, date), onClose: close }),
  )

  useEffect(() => {
    // Runs only when `showDatePicker` changes, so it has to go back to false before the dialog can
    // open again.
    if (showDatePicker && dateDialog.isOffered) openDialog()
  }, [showDatePicker])

  return (
    <Modal isShown={showDatePicker && !dateDialog.isOffered} onClose={close} label={picker.title}>
      <Card {...picker} onClose={close} />
    </Modal>
  )
}

interface CardProps extends Omit<DatePickerModalProps, 'showDatePicker' | 'setShowDatePicker'> {
  onClose: () => void
}

function Card({ date, minDate, maxDate, onChangeDate, title, testID, onClose }: CardProps) {
  const { t } = useTranslation()
  // A date outside the limits is brought to the one it passed: with 10 May as the maximum, 12 May
  // opens on 10 May.
  const start = maxDate && date > maxDate ? maxDate : minDate && date < minDate ? minDate : date
  // Begins at the limited date, so pressing the button with untouched wheels still reports a day
  // within the limits.
  const [picked, setPicked] = useState(start)

  const set = () => {
    onChangeDate(undefined, picked)
    onClose()
  }

  return (
    <View style={styles.card}>
      <Text role="heading" variant="bold16" style={styles.title}>
        {title}
      </Text>
      <DateWheels
        date={start}
        minDate={minDate}
        maxDate={maxDate}
        onChange={setPicked}
        testID={testID && `${testID}_datePicker`}
      />
      <SolidButton
        title={t('Set')}
        width={DeviceMetrics.window.width - 100}
        testID={testID && `${testID}_setButton`}
        func={set}
      />
      <CrossButton buttonStyle={styles.cross} testID={testID && `${testID}_backButton`} onPress={onClose} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    width: DeviceMetrics.window.width * 0.9,
    height: Math.max(DeviceMetrics.window.height * 0.65, 420),
    paddingTop: 60,
    paddingBottom: 30,
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: white,
  },
  title: { textAlign: 'center', paddingHorizontal: 30 },
  cross: { position: 'absolute', top: 20, right: 20 },
})
