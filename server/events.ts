import type { PushData } from '../src/platform/services/pushData.ts'

export interface News {
  /** Somebody has changed something on a Timeline. The phone on which they did so, if it is named, knows already. */
  updates: { msg: string; timelineUid: string; bySession?: string }
  /** Something has happened on a Timeline at that moment. */
  happened: { timelineUid: string; at: string }
  /** The id of a new entry in the mailbox of the account. */
  mailed: string
  /** The id of a product that was just recommended. */
  recommended: string
  /** How many goals were reached just now. */
  achieved: number
  /** The id of a file that can be shown in every size by now. */
  processed: string
  /** The id of a film that is new or has changed. */
  filmed: string
  push: { title: string; body: string; data?: PushData }
}

type Topic = keyof News

/** What the service tells those who listen: users, and for notifications their devices. */
export interface Events {
  publish<T extends Topic>(to: string, topic: T, news: News[T]): void
  /** Only the news that `isWanted` accepts in the moment they are published. */
  subscribe<T extends Topic>(
    to: string,
    topic: T,
    isWanted?: (news: News[T]) => boolean,
  ): AsyncIterableIterator<News[T]>
}

export function createEvents(): Events {
  const listeners = new Map<string, Set<(news: any) => void>>()

  return {
    publish(to, topic, news) {
      for (const listener of listeners.get(`${to} ${topic}`) ?? []) {
        try {
          listener(news)
        } catch (error) {
          console.error(error) // of no concern to the one who tells, nor to the other listeners
        }
      }
    },

    subscribe<T extends Topic>(to: string, topic: T, isWanted = (_: News[T]) => true) {
      const name = `${to} ${topic}`
      const waiting: News[T][] = []
      let wake = () => {}
      let isEnded = false
      const listener = (news: News[T]) => {
        if (!isWanted(news)) return
        waiting.push(news)
        wake()
      }
      listeners.set(name, (listeners.get(name) ?? new Set()).add(listener))

      return {
        [Symbol.asyncIterator]() {
          return this
        },
        async next() {
          while (!waiting.length && !isEnded) {
            await new Promise<void>((resolve) => {
              wake = resolve
            })
          }
          return isEnded ? { done: true, value: undefined } : { done: false, value: waiting.shift() as News[T] }
        },
        async return() {
          isEnded = true
          listeners.get(name)?.delete(listener)
          wake()
          return { done: true, value: undefined }
        },
      }
    },
  }
}
