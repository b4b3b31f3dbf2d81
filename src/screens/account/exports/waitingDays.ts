import { instantOf } from '@/formats/dates'

/** A Timeline can be packed once in so many days. */
const pause = 30

/** The service counts hours, also over a change to summer time or back. */
const day = 24 * 3600 * 1000

/** How many days are left until a Timeline can be packed again: 0 when it can be now. */
export function waitingDays(requestedAt: string | null, now: number) {
  if (!requestedAt) return 0
  return Math.max(0, pause - Math.trunc((now - instantOf(requestedAt)) / day))
}
