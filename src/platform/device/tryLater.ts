import { network } from './network'

/** Milliseconds before the next try. They double three times. */
const pause = 4000

/**
 * Tries something again that has failed, after a while or as soon as the device is connected again. Without a connection it
 * waits for one. Gives what calls it off.
 */
export function tryLater(attempt: number, tryAgain: () => void) {
  const act = () => {
    if (!network.isConnected()) return
    stop()
    tryAgain()
  }
  const timer = setTimeout(act, pause * 2 ** Math.min(attempt, 3))
  const stopListening = network.listen(act)
  const stop = () => {
    clearTimeout(timer)
    stopListening()
  }
  return stop
}
