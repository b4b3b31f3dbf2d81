/*
 * Shows wheels for day, month and year that share one wanted day. A turn is merged into that wish,
 * and `dateChoices` makes of it and the limits the values on offer and an actual date. The wheels
 * show that date and `onChange` receives it, so the caller gets what is seen and not the raw wish.
 */
import dayjs from 'dayjs'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { dateChoices, type WantedDay, wantedDay } from './dateChoices'
import { Wheel, WheelBand } from './Wheel'

interface DateWheelsProps {
  /** The date they first show. */
  date: Date
  minDate?: Date
  maxDate?: Date
  onChange: (date: Date) => void
  testID?: string
}

/** Three wheels for a day, a month and a year. Dates are those of the device, at midnight. */
export function DateWheels({ date, minDate, maxDate, onChange, testID }: DateWheelsProps) {
  const { t, language } = useTranslation()
  // What was turned to is remembered while a short month or a limit shows another day.
  const [wanted, setWanted] = useState(() => wantedDay(date))
  // Worked out anew on each render, so changed limits show at once, though `onChange` is called
  // only after a turn.
  const { years, months, days, date: shown } = dateChoices(wanted, minDate, maxDate)

  const want = (change: Partial<WantedDay>) => {
    // True only if the day wheel was the last one turned; a turn of month or year makes it false.
    const next = { ...wanted, ...change, isDayLast: 'day' in change }
    setWanted(next)
    // Computed from `next`, because `wanted` keeps its old value until the next render.
    onChange(dateChoices(next, minDate, maxDate).date)
  }

  // Months count from 0, as in `Date`, so 0 is labelled January.
  const wheels = {
    D: (
      <Wheel
        key="D"
        label={t('day')}
        width={60}
        values={days}
        value={shown.getDate()}
        onChange={(day) => want({ day })}
      />
    ),
    M: (
      <Wheel
        key="M"
        label={t('month')}
        width={140}
        values={months}
        labels={months.map((month) => dayjs(new Date(2000, month)).format('MMMM'))}
        value={shown.getMonth()}
        onChange={(month) => want({ month })}
      />
    ),
    Y: (
      <Wheel
        key="Y"
        label={t('year')}
        width={80}
        values={years}
        value={shown.getFullYear()}
        onChange={(year) => want({ year })}
      />
    ),
  }

  return (
    <View testID={testID} style={styles.wheels}>
      <WheelBand />
      {orderOf(language).map((part) => wheels[part])}
    </View>
  )
}

function orderOf(language: string) {
  // Only the exact code `en` puts the month first, while any code that starts with `zh` puts the
  // year first.
  if (language === 'en') return ['M', 'D', 'Y'] as const
  return language.startsWith('zh') ? (['Y', 'M', 'D'] as const) : (['D', 'M', 'Y'] as const)
}

const styles = StyleSheet.create({
  wheels: { flexDirection: 'row', alignSelf: 'center', gap: 6 },
})
