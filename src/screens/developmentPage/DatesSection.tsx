/*
 * Tries one date picker under three limits: any day, nothing after now, nothing before now. Each
 * button stores its limit, the stored limit opens the picker, and the picked date returns as the
 * text above the buttons.
 */
import { useState } from 'react'
import { SolidButton } from '@/components/buttons/SolidButton'
import { DatePickerModal } from '@/components/dates/DatePickerModal'
import { Text } from '@/components/Text'
import { calendarDay } from '@/formats/calendarDay'
import { Example } from './Example'

export function DatesSection() {
  // Undefined means closed, so one value holds both visibility and limit: 'born' sets just
  // maxDate, 'expected' just minDate, 'any' neither.
  const [opened, setOpened] = useState<'any' | 'born' | 'expected'>()
  const [date, setDate] = useState(new Date())

  return (
    <Example name="DatePickerModal">
      <Text>{calendarDay(date)}</Text>
      <SolidButton title="Any day" func={() => setOpened('any')} />
      <SolidButton title="Until today" func={() => setOpened('born')} />
      <SolidButton title="From today" func={() => setOpened('expected')} />
      <DatePickerModal
        showDatePicker={!!opened}
        setShowDatePicker={() => setOpened(undefined)}
        date={date}
        minDate={opened === 'expected' ? new Date() : undefined}
        maxDate={opened === 'born' ? new Date() : undefined}
        onChangeDate={(_, picked) => setDate(picked)}
        title="Select birth or arrival date"
        testID="birthday"
      />
    </Example>
  )
}
