/*
 * Sends messages, and uncaught failures once `start` has run, to the collector with the user set
 * last, or null before that.
 */
import { collect } from './collector'

let user: { id: string } | null = null

export const crashReporter = {
  start() {
    const report = (error: unknown) =>
      crashReporter.message(error instanceof Error ? (error.stack ?? error.message) : String(error), 'fatal')
    // Some error events carry no error object, only a message.
    addEventListener('error', (event) => report(event.error ?? event.message))
    addEventListener('unhandledrejection', (event) => report(event.reason))
  },
  setUser(id: string) {
    user = { id }
  },
  message(text: string, level: 'fatal' | 'error' | 'info' | 'debug' = 'info') {
    collect('crash', { text, level, user })
  },
}
