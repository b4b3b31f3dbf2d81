import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { DatePickerModal } from '@/components/dates/DatePickerModal'
import { Text } from '@/components/Text'
import { txtQuiet } from '@/components/tokens'
import { calendarDay, dateOfDay } from '@/formats/calendarDay'
import { dayOfEntry } from '@/formats/dates'
import { presentDate, serverTime } from '@/formats/serverClock'
import { useTranslation } from '@/localization/translate'
import type { AccountSubject } from '@/store'
import { CongratulationBabyPetBornModal } from './CongratulationBabyPetBornModal'
import { DueDateChoiceModal } from './DueDateChoiceModal'

interface BirthdayRowProps {
  subject: AccountSubject
  /** As it is edited. */
  day: string
  /** Whether somebody is expected then. */
  isDue: boolean
  /** Without it the day is only to be seen. */
  onChange?: (day: string) => void
}

/** What the picker of days is for: only a birth that has been, or only one to come. */
type Picking = 'any' | 'born' | 'due'

/** The birthday, or the day on which somebody is expected. An expected child is born here. */
export function BirthdayRow({ subject, day, isDue, onChange }: BirthdayRowProps) {
  const { t } = useTranslation()
  const [isAsking, setIsAsking] = useState(false)
  const [isCelebrating, setIsCelebrating] = useState(false)
  const [picking, setPicking] = useState<Picking>()
  const isPet = subject.type === 'pet'

  return (
    <>
      <Text variant="semiBold12" style={styles.label}>
        {t(isDue ? 'dueDate' : 'BirthDate').toUpperCase()}
      </Text>
      <CustomPressable
        disabled={!onChange}
        testID="birthday"
        buttonStyle={styles.day}
        onPress={() => (isDue ? setIsAsking(true) : setPicking('any'))}
      >
        <Text variant="semiBold14">{dayOfEntry(dateOfDay(day), 'D MMMM YYYY')}</Text>
      </CustomPressable>
      <DueDateChoiceModal
        stateModal={isAsking}
        closeModal={setIsAsking}
        onFirstButton={() => setIsCelebrating(true)}
        onSecondButton={() => setPicking('due')}
        isPet={isPet}
      />
      {isCelebrating && (
        <CongratulationBabyPetBornModal
          babyName={subject.name}
          isPet={isPet}
          openDatePicker={() => {
            setIsCelebrating(false)
            setPicking('born')
          }}
        />
      )}
      <DatePickerModal
        showDatePicker={!!picking}
        setShowDatePicker={() => setPicking(undefined)}
        date={dateOfDay(day)}
        minDate={picking === 'due' ? new Date(serverTime() + 86_400_000) : undefined} // today would be a birth
        maxDate={picking === 'born' ? presentDate() : undefined}
        onChangeDate={(_, picked) => onChange?.(calendarDay(picked))}
        title={t(picking === 'due' ? 'dueDate' : 'BirthDate')}
        testID="birthday"
      />
    </>
  )
}

const styles = StyleSheet.create({
  label: { marginEnd: 'auto', letterSpacing: 0.5, color: txtQuiet },
  day: { minHeight: 44 },
})
