import dayjs from 'dayjs'
import type { SubjectType } from '@/store'
import { instantOf } from './dates'
import { serverTime } from './serverClock'

/**
 * A birthday is a calendar day, the same one wherever it is read. Pickers give and take it as a date of the device;
 * everywhere else it is kept as midnight UTC of that day.
 */
export const calendarDay = (picked: Date) => dayjs(picked).format('YYYY-MM-DD[T00:00:00Z]')

const hour = 3_600_000

/**
 * Whether a birthday is still to come. Who is born today is there from the first minute of that day, wherever it is. A
 * day that was saved before it came is a due date, and many children are late: it stays one until somebody saves the day
 * of the birth, for three weeks at most. A pet comes on the day that was agreed.
 */
export function isExpected(birthday: string, savedAt?: string, type?: SubjectType | '' | null) {
  const day = Date.parse(birthday.slice(0, 10))
  const today = Date.parse(dayjs(serverTime()).format('YYYY-MM-DD'))
  if (day > today) return true
  if (!savedAt || type === 'pet') return false
  const dayBegins = day - 14 * hour // where it comes first
  return instantOf(savedAt) < dayBegins && today - day <= 21 * 24 * hour
}

/** The same day for a picker, or to be written out. */
export const dateOfDay = (day: string) => new Date(`${day.slice(0, 10)}T00:00`)
