/**
 * Passes errors that nobody caught to one callback: thrown ones through the global handler,
 * rejected promises through the tracker of Hermes, outside development and where the engine has
 * one.
 */
interface Engine {
  ErrorUtils: {
    getGlobalHandler(): (error: unknown, isFatal?: boolean) => void
    setGlobalHandler(handler: (error: unknown, isFatal?: boolean) => void): void
  }
  HermesInternal?: {
    enablePromiseRejectionTracker?(options: {
      allRejections: boolean
      onUnhandled(id: number, error: unknown): void
    }): void
  }
}

export function onUncaughtError(report: (error: unknown) => void) {
  const { ErrorUtils, HermesInternal } = globalThis as unknown as Engine
  // Read before it is replaced, so that the earlier handler still runs after the report.
  const handle = ErrorUtils.getGlobalHandler()
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    report(error)
    handle(error, isFatal)
  })
  // In development the system shows them itself.
  if (!__DEV__) {
    HermesInternal?.enablePromiseRejectionTracker?.({
      allRejections: true,
      onUnhandled: (_id, error) => report(error),
    })
  }
}
