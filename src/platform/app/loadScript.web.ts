import { isPage } from '../browser/isPage'
import { network } from '../device/network.web'
import type { loadScript as phoneLoadScript } from './loadScript'

const pause = 3000

/** A part of the script that has not arrived comes as soon as the server is reached again. Whatever else fails is thrown. */
export const loadScript: typeof phoneLoadScript = async (load) => {
  for (let isFirst = true; ; isFirst = false) {
    try {
      return await load()
    } catch (error) {
      const address = addressOf(error)
      if (!address || !(await isOnServer(address))) throw error
      if (!isFirst) await untilOnlineOrLater() // the line breaks again and again
    }
  }
}

/** Of the script that did not arrive. One that arrived and failed has none. */
const addressOf = (error: unknown) =>
  error instanceof Error && 'request' in error && typeof error.request === 'string' ? error.request : undefined

/** Resolves once the server answers. What stands before it, and says that it is away, does not count. */
async function isOnServer(address: string) {
  for (;;) {
    const answer = await fetch(address, { method: 'HEAD', cache: 'no-store' }).catch(() => undefined)
    if (answer && answer.status < 500) return answer.ok && !isPage(answer)
    await untilOnlineOrLater()
  }
}

const untilOnlineOrLater = () =>
  new Promise<void>((resolve) => {
    const goOn = () => {
      stopListening()
      clearTimeout(timer)
      resolve()
    }
    const stopListening = network.listen(goOn)
    const timer = setTimeout(goOn, pause)
  })
