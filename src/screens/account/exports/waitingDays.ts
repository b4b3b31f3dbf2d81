import dayjs from 'dayjs'

/** A Timeline can be packed once in so many days. */
const pause = 30

/** How many days are left until a Timeline can be packed again: 0 when it can be now. Summer time does not count. */
export function waitingDays(requestedAt: string | null, now: number) {
  if (!requestedAt) return 0
  return Math.max(0, pause - dayjs(now).diff(requestedAt, 'day'))
}
