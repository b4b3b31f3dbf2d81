/*
 * Shows one month at a time and lets taps choose the first and the last day of a range. The month
 * on view is state of the calendar, while the range belongs to the caller: a tap goes through
 * rangeWith to onChange and comes back as a prop. Two steppers move by month and by year, back to
 * the month of the earliest day at most and forward without a limit. Month lays out the days and
 * marks the range.
 */
import dayjs, { type Dayjs } from 'dayjs'
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { FadeIn300 } from '@/components/animation/motion'
import { CrossButton } from '@/components/buttons/CrossButton'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { ThinArrow } from '@/components/icons/ThinArrow'
import { Text } from '@/components/Text'
import { accentDefault, bgDefault, floatingShadow, txtDisabled, txtQuiet, white } from '@/components/tokens'
import { dateOfDay } from '@/formats/calendarDay'
import { fullDate } from '@/formats/dates'
import { presentDate } from '@/formats/serverClock'
import { useTranslation } from '@/localization/translate'
import { store } from '@/store'
import { dayNames, monthNames } from './calendarNames'
import { type DayRange, rangeWith } from './filterChoice'

interface RangeCalendarProps {
  range: DayRange
  /**
   * Gets both keys on every tap, undefined where there is no day. The filter merges what it gets
   * into its draft, so a missing end would leave the old one: with the 1st to the 9th chosen, a
   * tap on the 4th must also clear the 9th.
   */
  onChange: (range: DayRange) => void
  onClose: () => void
}

/** Expectant parents begin long before the birth. */
const yearsBeforeBirth = 5

/**
 * Counts back from the birthday, or from the present date if there is none or it cannot be read. A
 * birthday on 10 June 2024 gives 10 June 2019 at the start of the day.
 */
function earliestDay() {
  const { birthday } = store.getState()
  const birth = dayjs(birthday ? dateOfDay(birthday) : presentDate())
  return (birth.isValid() ? birth : dayjs(presentDate())).subtract(yearsBeforeBirth, 'year').startOf('day')
}

/** Lies over the rest of the filter while the first and the last day are chosen. */
export function RangeCalendar({ range, onChange, onClose }: RangeCalendarProps) {
  const { t } = useTranslation()
  // Worked out once when the calendar opens, so the limit stays put while it is open.
  const [earliest] = useState(earliestDay)
  // Opens at the last chosen day, else the first, else the present. It is kept at the first of the
  // month, because Month reads the weekday of that day and because adding a month to a 31st could
  // cut the date short.
  const [month, setMonth] = useState(() => dayjs(range.end ?? range.start ?? presentDate()).startOf('month'))
  // The end of the month counts, so a month that is partly too early can still be visited: with 10
  // June 2019 as the earliest day, June is reachable and May is not.
  const isReachable = (next: Dayjs) => !next.endOf('month').isBefore(earliest)
  // A step too far back lands on the earliest month instead of being refused. If that is June
  // 2019, a year back from March 2020 shows June 2019.
  const go = (unit: 'month' | 'year') => (count: number) => {
    const next = month.add(count, unit)
    setMonth(isReachable(next) ? next : earliest.startOf('month'))
  }
  // Serves both steppers: as long as one month back is possible, a year back has somewhere to go,
  // if need be the earliest month.
  const canGoBack = isReachable(month.subtract(1, 'month'))
  // Months count from 0 to 11, so the fallback is reached only by an invalid date.
  const nameOf = (each: Dayjs) => t(monthNames[each.month()] ?? monthNames[0])

  return (
    <Animated.View entering={FadeIn300} style={styles.card}>
      <ScrollView showsVerticalScrollIndicator={false}>
        <View style={styles.head}>
          <Stepper
            now={nameOf(month)}
            before={nameOf(month.subtract(1, 'month'))}
            after={nameOf(month.add(1, 'month'))}
            canGoBack={canGoBack}
            onStep={go('month')}
            width={92}
          />
          <Stepper
            now={String(month.year())}
            before={String(month.year() - 1)}
            after={String(month.year() + 1)}
            canGoBack={canGoBack}
            onStep={go('year')}
            width={42}
          />
          <CrossButton fill={bgDefault} onPress={onClose} />
        </View>
        <View style={styles.week}>
          {dayNames.map((name) => (
            <Text key={name} variant="medium12" style={styles.dayName}>
              {t(name)}
            </Text>
          ))}
        </View>
        <Month
          month={month}
          earliest={earliest}
          range={range}
          onPress={(day) => onChange({ start: undefined, end: undefined, ...rangeWith(day, range) })}
        />
      </ScrollView>
    </Animated.View>
  )
}

interface StepperProps {
  now: string
  /**
   * This and the next are not shown: they label the arrows for screen readers with what a step
   * leads to.
   */
  before: string
  after: string
  canGoBack: boolean
  onStep: (count: 1 | -1) => void
  /**
   * Fixed, so that the arrows stay in place when the text between them gets longer or shorter.
   */
  width: number
}

/**
 * Both arrows are the same icon; the one that leads onward is mirrored by its style.
 */
const Stepper = ({ now, before, after, canGoBack, onStep, width }: StepperProps) => (
  <View style={styles.stepper}>
    <CustomPressable aria-label={before} disabled={!canGoBack} buttonStyle={styles.arrow} onPress={() => onStep(-1)}>
      <ThinArrow width={22} height={22} fill={canGoBack ? undefined : txtDisabled} />
    </CustomPressable>
    <Text variant="semiBold14" style={[styles.now, { width }]}>
      {now}
    </Text>
    <CustomPressable aria-label={after} buttonStyle={[styles.arrow, styles.onward]} onPress={() => onStep(1)}>
      <ThinArrow width={22} height={22} />
    </CustomPressable>
  </View>
)

interface MonthProps {
  /**
   * Has to be the first day of the month at its start, since the gap before it and the moments of
   * the days are derived from it.
   */
  month: Dayjs
  earliest: Dayjs
  range: DayRange
  onPress: (day: Date) => void
}

function Month({ month, earliest, range: { start, end }, onPress }: MonthProps) {
  useTranslation()
  // Weeks begin on Monday here, but day() gives 0 for Sunday. 1 January 2026 is a Thursday: (4 +
  // 6) % 7 leaves 3 cells empty. A Sunday leaves 6 and a Monday none.
  const emptyBefore = (month.day() + 6) % 7
  const days = Array.from({ length: month.daysInMonth() }, (_, at) => month.date(at + 1))
  return (
    <View style={styles.month}>
      <View style={{ width: `${(emptyBefore * 100) / 7}%` }} />
      {days.map((each) => {
        const day = each.toDate()
        // Two Date objects are never equal by identity, so their milliseconds are compared. That
        // works because the chosen days are kept as the moments at which they begin.
        const isEnd = +day === +(start ?? 0) || +day === +(end ?? 0)
        // Leaves out both ends, which have a disc of their own: from the 3rd to the 6th, the 4th
        // and the 5th are between.
        const isBetween = !!start && !!end && day > start && day < end
        // The earliest day itself can be chosen; those before it in the same month are shown, but
        // cannot be pressed.
        const isDisabled = each.isBefore(earliest)
        return (
          <CustomPressable
            key={each.date()}
            aria-label={fullDate(day)}
            aria-pressed={isEnd || isBetween}
            disabled={isDisabled}
            buttonStyle={styles.day}
            onPress={() => onPress(day)}
          >
            <View style={[styles.disc, isBetween && styles.between, isEnd && styles.end]}>
              <Text variant="medium14" style={[isDisabled && styles.disabled, isEnd && styles.endText]}>
                {each.date()}
              </Text>
            </View>
          </CustomPressable>
        )
      })}
    </View>
  )
}

const side = 36

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    top: 0,
    start: 10,
    end: 10,
    maxHeight: '100%',
    padding: 10,
    borderRadius: 20,
    backgroundColor: white,
    boxShadow: floatingShadow,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 8 },
  stepper: { flexDirection: 'row', alignItems: 'center' },
  arrow: { width: 32, height: side },
  onward: { transform: [{ scaleX: -1 }] },
  now: { textAlign: 'center' },
  week: { flexDirection: 'row' },
  dayName: { width: `${100 / 7}%`, textAlign: 'center', color: txtQuiet },
  month: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 4 },
  day: { width: `${100 / 7}%`, height: side + 2 },
  disc: { width: side, height: side, alignItems: 'center', justifyContent: 'center', borderRadius: side / 2 },
  between: { backgroundColor: `${accentDefault}26` },
  end: { backgroundColor: accentDefault },
  disabled: { color: txtDisabled },
  endText: { color: white },
})
