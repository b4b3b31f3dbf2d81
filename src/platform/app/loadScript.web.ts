import { network } from '../device/network.web'
import type { loadScript as phoneLoadScript } from './loadScript'

const pause = 3000

/** Without a connection, a part of the script comes as soon as there is one again. Whatever else fails is thrown. */
export const loadScript: typeof phoneLoadScript = async (load) => {
  let isLastTry = false
  for (;;) {
    try {
      return await load()
    } catch (error) {
      const address = addressOf(error)
      if (!address || isLastTry) throw error
      const wasOffline = await waitForConnection(address)
      isLastTry = !wasOffline
    }
  }
}

/** Of the script that did not arrive. One that arrived and failed has none. */
const addressOf = (error: unknown) =>
  error instanceof Error && 'request' in error && typeof error.request === 'string' ? error.request : undefined

/** Resolves once the server answers. Tells whether that took more than one try. */
async function waitForConnection(address: string) {
  for (let tries = 1; ; tries++) {
    try {
      await fetch(address, { method: 'HEAD', cache: 'no-store' })
      return tries > 1
    } catch {
      await untilOnlineOrLater()
    }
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
