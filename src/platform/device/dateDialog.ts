import { DateTimePickerAndroid } from '@react-native-community/datetimepicker'
import { Platform } from 'react-native'

interface DateDialogOptions {
  date: Date
  minDate?: Date
  maxDate?: Date
  onPick: (date: Date) => void
  onClose: () => void
}

/** The system's own calendar to pick a date from. Not every system has one. */
export const dateDialog = {
  isOffered: Platform.OS === 'android',
  open({ date, minDate, maxDate, onPick, onClose }: DateDialogOptions) {
    DateTimePickerAndroid.open({
      mode: 'date',
      display: 'calendar',
      value: date,
      minimumDate: minDate,
      maximumDate: maxDate,
      onValueChange(_, picked) {
        onPick(picked)
        onClose()
      },
      onDismiss: onClose,
    })
  },
}
