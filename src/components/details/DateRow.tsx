/*
 * Shows the day of an entry as a row that can be pressed, and opens a date picker over it. The row
 * keeps only whether the picker is open; the date belongs to the parent, comes in as `date` and
 * goes back through `onChange`. Before it is handed on, the picked day is combined with the
 * present date of the entry, by `timeOnDay` or `entryOnDay`, depending on `keepsTime`. The latest
 * day on offer comes from `presentDate`, which is asked anew at each render.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { dayOfEntry, entryOnDay, timeOnDay } from '@/formats/dates'
import { presentDate } from '@/formats/serverClock'
import { useTranslation } from '@/localization/translate'
import { hideKeyboard } from '@/platform/input/keyboard'
import { CustomPressable } from '../buttons/CustomPressable'
import { DatePickerModal } from '../dates/DatePickerModal'
import { Text } from '../Text'
import { DetailLabel } from './DetailLabel'

interface DateRowProps {
  date: Date
  /**
   * Gets the combined date, not the bare day that the picker reports.
   */
  onChange: (date: Date) => void
  /** How the day is written in English. */
  format?: string
  disabled?: boolean
  /** A photo or film keeps the time at which it was taken. */
  keepsTime?: boolean
}

/** The day of an entry, which is today or was before. */
export function DateRow({ date, onChange, format, disabled, keepsTime }: DateRowProps) {
  const { t } = useTranslation()
  // The picker gets the setter as well, so it can close itself without a callback from here.
  const [isPicking, setIsPicking] = useState(false)

  // The keyboard is told to go first, so that it does not stay up beside the picker.
  const open = () => {
    hideKeyboard()
    setIsPicking(true)
  }

  return (
    <>
      <CustomPressable disabled={disabled} buttonStyle={styles.row} onPress={open}>
        <DetailLabel>{t('Date')}</DetailLabel>
        <Text variant="medium14">{dayOfEntry(date, format)}</Text>
      </CustomPressable>
      <DatePickerModal
        showDatePicker={isPicking}
        setShowDatePicker={setIsPicking}
        date={date}
        maxDate={presentDate()}
        title={t('SelectDate')}
        onChangeDate={(_, day) => onChange(keepsTime ? timeOnDay(date, day) : entryOnDay(date, day))}
      />
    </>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', justifyContent: 'flex-start', minHeight: 50 } })
