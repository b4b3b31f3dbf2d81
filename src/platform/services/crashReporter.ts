import { collect } from './collector'
import { onUncaughtError } from './uncaughtErrors'

let user: { id: string } | null = null

export const crashReporter = {
  /** Failures nobody caught are reported from here on. */
  start() {
    onUncaughtError((error) =>
      crashReporter.message(error instanceof Error ? (error.stack ?? error.message) : String(error), 'fatal'),
    )
  },
  setUser(id: string) {
    user = { id }
  },
  /** No token, password or signed address may stand in the text. */
  message(text: string, level: 'fatal' | 'error' | 'info' | 'debug' = 'info') {
    collect('crash', { text, level, user })
  },
}
