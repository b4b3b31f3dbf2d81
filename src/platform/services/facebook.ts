/*
 * Reports events under a kind of their own, with the latest user id.
 */
import { collect } from './collector'

let userId = ''

export const facebook = {
  setUserId(id: string) {
    userId = id
  },
  logEvent(name: string, params: Record<string, unknown>) {
    collect('facebook', { name, params, userId })
  },
}
