import { type ComponentType, lazy } from 'react'

/** A screen whose script arrives when it is first opened. */
export const later = (load: () => Promise<Record<string, any>>, name: string) =>
  lazy(async () => ({ default: (await insist(load))[name] as ComponentType<any> }))

const pause = 1000

/** Without a connection the screen comes later. Giving up would take the whole app down. */
async function insist<T>(load: () => Promise<T>): Promise<T> {
  for (;;) {
    try {
      return await load()
    } catch {
      await new Promise((resolve) => setTimeout(resolve, pause))
    }
  }
}
