/*
 * Shows the date as a row shaped like an input, and opens a date picker when it is pressed.
 * Titles, placeholder and the range of days follow from kind: a pet has no limits, a child already
 * born can't have a day after today, and an expected one can't have a day before it. The picked
 * date is not kept here but goes out through setDate and returns as a prop; the state held here is
 * whether the picker is open.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { DatePickerModal } from '@/components/dates/DatePickerModal'
import { ErrorText } from '@/components/forms/ErrorText'
import { btnDisabled, ELEMENTS_DIMENSIONS, textStyles, txtIcnDefault, txtMute, white } from '@/components/tokens'
import { fullDate } from '@/formats/dates'
import { presentDate } from '@/formats/serverClock'
import { useTranslation } from '@/localization/translate'
import { hideKeyboard } from '@/platform/input/keyboard'
import { limitsOf, type SubjectKind } from './restoredFlow'

interface BirthDateProps {
  /**
   * Undefined until a day is picked. The row then shows a muted placeholder, and the picker starts
   * at the present date without that counting as an answer.
   */
  date?: Date
  kind: SubjectKind
  error: string
  setDate: (date: Date) => void
}

/**
 * Both maps are read by kind, so a new SubjectKind needs an entry in each of them.
 */
const titles = { pet: 'birthOrArrivalDate', born: 'DatePickerTitle', expected: 'dueDate' } as const
const placeholders = { pet: 'birthOrArrivalDate', born: 'BirthOrDueDate', expected: 'dueDatePlaceholder' } as const

export function BirthDate({ date, kind, error, setDate }: BirthDateProps) {
  const { t } = useTranslation()
  const [isPicking, setIsPicking] = useState(false)

  const pick = () => {
    hideKeyboard()
    setIsPicking(true)
  }

  return (
    <View>
      <CustomPressable
        title={date ? fullDate(date) : t(placeholders[kind])}
        buttonStyle={styles.row}
        titleStyle={[styles.date, { color: date ? txtIcnDefault : txtMute }]}
        testID="birthday"
        onPress={pick}
      />
      {!!error && (
        <ErrorText style={styles.error} testID="birthdayError">
          {error}
        </ErrorText>
      )}
      <DatePickerModal
        showDatePicker={isPicking}
        setShowDatePicker={setIsPicking}
        date={date ?? presentDate()}
        {...limitsOf(kind)}
        onChangeDate={(_, picked) => setDate(picked)}
        title={t(titles[kind])}
        testID="birthday"
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    width: ELEMENTS_DIMENSIONS.buttonAndInputWidth,
    height: ELEMENTS_DIMENSIONS.inputHeight,
    borderWidth: 1,
    borderColor: btnDisabled,
    borderRadius: 30,
    backgroundColor: white,
  },
  date: { ...textStyles.semiBold16 },
  error: { width: ELEMENTS_DIMENSIONS.buttonAndInputWidth },
})
