import { useRef, useState } from 'react'
import { network } from '../device/network'
import { files } from '../files'

/** A picture that did not come for want of a connection is asked for again once there is one. */
export function useRetry(address: unknown, onError?: () => void) {
  const [attempt, setAttempt] = useState(0)
  const stop = useRef<() => void>(undefined)

  const fail = () => {
    if (network.isConnected() || (typeof address === 'string' && files.isOnDevice(address))) return onError?.()
    stop.current?.()
    stop.current = network.listen(() => {
      if (!network.isConnected()) return
      stop.current?.()
      setAttempt((count) => count + 1)
    })
  }
  return [attempt, fail] as const
}
