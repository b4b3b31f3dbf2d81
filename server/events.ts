/** What the service tells the devices that listen, by user. */
export interface Events {
  publish(userUid: string, topic: string, payload: unknown): void
  /** Only the payloads that `isWanted` accepts, if it is given. */
  subscribe(userUid: string, topic: string, isWanted?: (payload: any) => boolean): AsyncIterableIterator<unknown>
}

export function createEvents(): Events {
  const listeners = new Map<string, Set<(payload: unknown) => void>>()

  return {
    publish(userUid, topic, payload) {
      for (const listener of listeners.get(`${userUid} ${topic}`) ?? []) listener(payload)
    },

    subscribe(userUid, topic, isWanted = () => true) {
      const name = `${userUid} ${topic}`
      const waiting: unknown[] = []
      let wake: (() => void) | undefined
      const listener = (payload: unknown) => {
        if (!isWanted(payload)) return
        waiting.push(payload)
        wake?.()
      }
      listeners.set(name, (listeners.get(name) ?? new Set()).add(listener))
      let ended = false

      return {
        [Symbol.asyncIterator]() {
          return this
        },
        async next() {
          while (!waiting.length && !ended) {
            await new Promise<void>((resolve) => {
              wake = resolve
            })
          }
          return ended ? { done: true, value: undefined } : { done: false, value: waiting.shift() }
        },
        async return() {
          ended = true
          listeners.get(name)?.delete(listener)
          wake?.()
          return { done: true, value: undefined }
        },
      }
    },
  }
}
