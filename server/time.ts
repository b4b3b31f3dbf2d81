import { Refusal } from './api/refusal.ts'

/*
 * Times are ISO texts in UTC with milliseconds, in the database as in the API. They sort as they passed.
 */

let latest = 0

/**
 * The present. No two moments are the same and none lies before an earlier one, so that a device that asks what
 * changed since its last question misses nothing.
 */
export function now(offsetSeconds = 0) {
  latest = Math.max(Date.now(), latest + 1)
  return new Date(latest + offsetSeconds * 1000).toISOString()
}

/** Has time go on from a moment that was given out before, also after the machine's clock was set back. */
export function goOnFrom(moment: string) {
  latest = Math.max(latest, Date.parse(moment))
}

/** A time as the app sends it. Without a zone it is UTC. */
export function momentOf(sent: string | Date) {
  const isZoned = typeof sent !== 'string' || /(Z|[+-]\d\d:?\d\d)$/.test(sent)
  const moment = new Date(isZoned ? sent : `${sent}Z`)
  if (Number.isNaN(moment.getTime())) throw new Refusal('The date is not valid')
  return moment.toISOString()
}

/** A time zone as a device names it, or UTC where nobody here knows that one. */
export function knownZone(name: unknown): string {
  try {
    if (name) return new Intl.DateTimeFormat('en', { timeZone: String(name) }).resolvedOptions().timeZone
  } catch {}
  return 'UTC'
}

/** Reads the calendar and the clock in a time zone: "2027-01-31 20:15:00". */
export function clockIn(timeZone: string) {
  const format = new Intl.DateTimeFormat('sv', { timeZone, dateStyle: 'short', timeStyle: 'medium' })
  return (moment: string | Date) => format.format(new Date(moment))
}

/** Which day it is in a time zone. */
export const todayIn = (timeZone: string) => clockIn(timeZone)(new Date()).slice(0, 10)
