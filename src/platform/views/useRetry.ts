import { useRef, useState } from 'react'
import { network } from '../device/network'
import { tryLater } from '../device/tryLater'
import { isOnDevice } from '../isOnDevice'

/**
 * A picture that did not come for a reason which says nothing about itself is asked for again: there is no connection,
 * the service has a bad moment, or the line broke in the middle. Whoever shows it hears only of other failures.
 */
export function useRetry(address: unknown, onError?: () => void) {
  const [attempt, setAttempt] = useState(0)
  const stop = useRef<() => void>(undefined)
  /** The picture that has come and could not be drawn. A second time that is its own fault. */
  const broken = useRef<unknown>(undefined)

  const giveUp = () => {
    onError?.()
    return false
  }

  /** Gives whether it is asked for again. */
  const fail = async () => {
    if (typeof address !== 'string' || isOnDevice(address)) return giveUp()
    if (network.isConnected()) {
      const status = await statusOf(address)
      if (status < 500 && (status !== 200 || broken.current === address)) return giveUp()
      if (status === 200) broken.current = address
    }
    stop.current?.()
    stop.current = tryLater(attempt, () => setAttempt((count) => count + 1))
    return true
  }
  return [attempt, fail] as const
}

/** What the service says of a picture. Without an answer it is as good as away. */
const statusOf = (address: string) =>
  fetch(address, { method: 'HEAD', cache: 'no-store' }).then(
    ({ status }) => status,
    () => 503,
  )
