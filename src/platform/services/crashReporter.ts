import { collect } from './collector'

let user: { id: string } | null = null

export const crashReporter = {
  /** Failures nobody caught are reported from here on. */
  start() {
    const { ErrorUtils } = globalThis as {
      ErrorUtils?: {
        getGlobalHandler(): (error: Error, isFatal?: boolean) => void
        setGlobalHandler(handler: (error: Error, isFatal?: boolean) => void): void
      }
    }
    const handle = ErrorUtils?.getGlobalHandler()
    ErrorUtils?.setGlobalHandler((error, isFatal) => {
      crashReporter.message(`${error.name}: ${error.message}\n${error.stack ?? ''}`, 'fatal')
      handle?.(error, isFatal)
    })
  },
  setUser(id: string) {
    user = { id }
  },
  /** No token, password or signed address may stand in the text. */
  message(text: string, level: 'fatal' | 'error' | 'info' | 'debug' = 'info') {
    collect('crash', { text, level, user })
  },
}
