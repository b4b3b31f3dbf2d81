/** A day as a person turns to it; the month counts from 0. */
export interface WantedDay {
  year: number
  month: number
  day: number
}

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i)
const nearest = (value: number, choices: number[]) =>
  Math.min(Math.max(value, choices[0] ?? value), choices.at(-1) ?? value)

export const wantedDay = (date: Date): WantedDay => ({
  year: date.getFullYear(),
  month: date.getMonth(),
  day: date.getDate(),
})

/** What can be chosen between two days, and the day that comes nearest to the wanted one: no 31 in a short month. */
export function dateChoices(wanted: WantedDay, minDate?: Date, maxDate?: Date) {
  const first = wantedDay(minDate ?? new Date(1900, 0, 1))
  const last = wantedDay(maxDate ?? new Date(2100, 11, 31))

  const years = range(first.year, last.year)
  const year = nearest(wanted.year, years)
  const [isFirstYear, isLastYear] = [year === first.year, year === last.year]

  const months = range(isFirstYear ? first.month : 0, isLastYear ? last.month : 11)
  const month = nearest(wanted.month, months)

  const days = range(
    isFirstYear && month === first.month ? first.day : 1,
    isLastYear && month === last.month ? last.day : new Date(year, month + 1, 0).getDate(),
  )
  const day = nearest(wanted.day, days)

  return { years, months, days, date: new Date(year, month, day) }
}
