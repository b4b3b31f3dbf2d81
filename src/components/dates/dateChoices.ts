/** A day as a person turns to it; the month counts from 0. */
export interface WantedDay {
  year: number
  month: number
  day: number
  /** Whether the day was turned last: then it stays, whatever the limits do to the year. */
  isDayLast?: boolean
}

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i)
const nearest = (wanted: number, choices: number[]) =>
  choices.reduce((best, each) => (Math.abs(each - wanted) < Math.abs(best - wanted) ? each : best))

const lengthOf = (year: number, month: number) => new Date(year, month + 1, 0).getDate()
/** Grows from day to day. Days that a month lacks count as its last. */
const order = (year: number, month: number, day: number) =>
  (year * 12 + month) * 31 + Math.min(day, lengthOf(year, month))

export const wantedDay = (date: Date): WantedDay => ({
  year: date.getFullYear(),
  month: date.getMonth(),
  day: date.getDate(),
})

/**
 * What can be chosen between two days, and what the wanted day comes to. Where it lies beyond a limit, the day gives way
 * if the month has others in that year: from 20 February, March leads to the second if that is today. Else the year does:
 * on New Year's Day, a birthday in September is one of last year.
 */
export function dateChoices(wanted: WantedDay, minDate?: Date, maxDate?: Date) {
  const first = wantedDay(minDate ?? new Date(1900, 0, 1))
  const last = wantedDay(maxDate ?? new Date(2100, 11, 31))
  const [from, to] = [first, last].map(({ year, month, day }) => order(year, month, day)) as [number, number]
  const everyYear = range(first.year, last.year)

  const yearsOf = (month: number) =>
    everyYear.filter((year) => order(year, month, 31) >= from && order(year, month, 1) <= to)
  const months = range(0, 11).filter((month) => yearsOf(month).length > 0)
  const month = nearest(wanted.month, months)
  const years = yearsOf(month)

  const isOpen = (year: number, day: number) => order(year, month, day) >= from && order(year, month, day) <= to
  const everyDay = range(1, 31).filter((day) => years.some((year) => isOpen(year, day)))
  const yearsOfDay = years.filter((year) => isOpen(year, nearest(wanted.day, everyDay)))
  const year = nearest(wanted.year, wanted.isDayLast ? yearsOfDay : years)

  const days = everyDay.filter((day) => day <= lengthOf(year, month))
  const openDays = days.filter((day) => isOpen(year, day))
  return { years, months, days, date: new Date(year, month, nearest(wanted.day, openDays)) }
}
