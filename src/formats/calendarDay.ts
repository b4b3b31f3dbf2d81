import dayjs from 'dayjs'
import { serverTime } from './serverClock'

/**
 * A birthday is a calendar day, the same one wherever it is read. Pickers give and take it as a date of the device;
 * everywhere else it is kept as midnight UTC of that day.
 */
export const calendarDay = (picked: Date) => dayjs(picked).format('YYYY-MM-DD[T00:00:00Z]')

/** Whether a birthday is still to come. Who is born today is there from the first minute of that day, wherever it is. */
export const isExpected = (birthday: string) => birthday.slice(0, 10) > dayjs(serverTime()).format('YYYY-MM-DD')

/** The same day for a picker, or to be written out. */
export const dateOfDay = (day: string) => new Date(`${day.slice(0, 10)}T00:00`)
