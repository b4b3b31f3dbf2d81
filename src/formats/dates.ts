import dayjs from 'dayjs'
import advancedFormat from 'dayjs/plugin/advancedFormat'
import localizedFormat from 'dayjs/plugin/localizedFormat'
import relativeTime from 'dayjs/plugin/relativeTime'
import utc from 'dayjs/plugin/utc'
import { t } from '@/localization/translate'
import type { TimelinePost } from '@/store'
import { notInFuture, serverTime } from './serverClock'

dayjs.extend(advancedFormat) // before the next one, whose formats use it
dayjs.extend(localizedFormat) // before UTC, or it would change how UTC is written
dayjs.extend(utc)
dayjs.extend(relativeTime, { rounding: Math.floor }) // yesterday morning is "a day ago", not two

type Moment = string | number | Date

/** The server's times are UTC, also where they carry no zone. */
export const instantOf = (time: string) =>
  Date.parse(/(Z|[+-]\d\d:?\d\d)$/.test(time) ? time : `${time.replace(' ', 'T')}Z`)

/** The calendar day on which the server dates a moment. */
const dayOf = (time: Moment) => dayjs.utc(time).startOf('day')

/** The calendar day that it was here. An evening in New York is the next day to the server. */
const dayHere = (time: Moment) => dayjs.utc(dayjs(time).format('YYYY-MM-DD'))

/** Whole days from one calendar day to another; negative when the other one comes first. */
export const daysBetween = (from: Moment, to: Moment) => dayOf(to).diff(dayOf(from), 'day')

/**
 * How old somebody was at a moment, by the day that is shown for it, or how long before the birth it lies. Who is still
 * expected after their due date has no age yet.
 */
export function getDateText(moment: Moment, birthday: Moment, isExpected = false) {
  const [birth, day] = [dayOf(birthday), dayHere(moment)]
  if (day.isSame(birth) && day.isSame(dayHere(serverTime()))) return t('today')
  if (isExpected && !day.isBefore(birth)) return ''
  if (day.isSame(birth)) return t('dayOfBirth')

  const years = day.diff(birth, 'year')
  const months = day.diff(birth, 'month') - 12 * years
  const days = day.diff(birth.add(12 * years + months, 'month'), 'day') // at once: a year after 29 February is none
  const age = [
    years && t('yearCount', { count: Math.abs(years) }),
    months && ` ${t('monthCount', { count: Math.abs(months) })}`,
    days && ` ${t('dayCount', { count: Math.abs(days) })}`,
  ]
  return age.filter(Boolean).join('') + (day.isBefore(birth) ? ` ${t('before')}` : '')
}

/** A day written out as the language of the app does it. */
export const fullDate = (date: Moment) => dayjs(date).format(dayjs.locale() === 'en' ? 'MMMM DD, YYYY' : 'LL')

/** The same with the month cut short: "Mar 5, 2027". */
export const shortDate = (date: Moment) => dayjs(date).format('ll')

/** The day of an entry. Only English has a form of its own for it. */
export const dayOfEntry = (date: Moment, englishForm = 'MMMM D YYYY') =>
  dayjs(date).format(dayjs.locale() === 'en' ? englishForm : 'LL')

/** The day of a birth, the same one in every time zone. */
export const birthDate = (date: Moment) => dayjs.utc(date).format(dayjs.locale() === 'en' ? 'MMMM DD YYYY' : 'LL')

export const dateAndTime = (time: Moment) => dayjs(time).format('LLL')

/** How long ago something was, in the words of the language: "3 minutes ago". */
export function timeAgo(time: Moment) {
  const now = serverTime()
  return dayjs(Math.min(dayjs(time).valueOf(), now)).from(now) // clocks differ a little, but it has happened
}

export const getDateFromNow = (time: Moment) =>
  `${timeAgo(time)} · ${dayjs(time).format(dayjs.locale() === 'fr' ? 'Do MMM' : 'D MMM')}`

/** The form in which dates go to the server. A text without a zone means the time on the device. */
export function convertDateToStringForSending(value?: Moment | null) {
  const isCount = typeof value === 'string' && /^\d{9,}$/.test(value)
  const date = dayjs(isCount ? Number(value) : (value ?? serverTime()))
  return (date.isValid() ? date : dayjs(serverTime())).utc().format()
}

/** The same time on a day that was picked, though never one that is still to come. */
export function timeOnDay(time: Date | string, day: Date) {
  const moved = new Date(time)
  moved.setFullYear(day.getFullYear(), day.getMonth(), day.getDate())
  return new Date(notInFuture(moved.getTime()))
}

/**
 * A story, a note or a measurement on a day that was picked. It has no hour of its own: at midday, most family in other
 * time zones see the same day. What is written later still comes later.
 */
export function entryOnDay(time: Date | string, day: Date) {
  const written = new Date(time)
  if (written.toDateString() === day.toDateString()) return written
  const midday = new Date(day)
  midday.setHours(12, written.getHours(), written.getMinutes(), 0)
  return new Date(notInFuture(midday.getTime()))
}

/** Posts as they stand on a Timeline: the latest first. */
export const postsSortFunction = (a: Pick<TimelinePost, 'date' | 'id'>, b: Pick<TimelinePost, 'date' | 'id'>) =>
  Date.parse(b.date) - Date.parse(a.date) || (a.id < b.id ? 1 : -1)

/** How long ago something was, in a few letters: "3min". */
export function formatTimeDifference(date: Moment) {
  const [now, time] = [dayjs(serverTime()), dayjs(date)]
  const units = [
    ['years', now.diff(time, 'year')],
    ['months', now.diff(time, 'month')],
    ['weeks', now.diff(time, 'day') > 30 ? 0 : now.diff(time, 'week')],
    ['days', now.diff(time, 'day')],
    ['hours', now.diff(time, 'hour')],
    ['minutes', now.diff(time, 'minute')],
  ] as const
  const [context, count] = units.find(([, count]) => count > 0) ?? ['now', 0]
  return t('timeDiff', { context, count }).toLowerCase()
}
