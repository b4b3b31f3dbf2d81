import dayjs from 'dayjs'

/**
 * A birthday is a calendar day, the same one wherever it is read. Pickers give and take it as a date of the device;
 * everywhere else it is kept as midnight UTC of that day.
 */
export const calendarDay = (picked: Date) => dayjs(picked).format('YYYY-MM-DD[T00:00:00Z]')

/** The same day for a picker, or to be written out. */
export const dateOfDay = (day: string) => new Date(`${day.slice(0, 10)}T00:00`)
