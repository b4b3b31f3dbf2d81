/*
 * Reports events to the collector with the user id that was set last.
 */
import { collect } from './collector'

let userId = ''

export const analyticsService = {
  setUserId(id: string) {
    userId = id
  },
  logEvent(name: string, params: Record<string, unknown>) {
    collect('analytics', { name, params, userId })
  },
}
