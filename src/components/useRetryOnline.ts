import { useEffect, useState } from 'react'
import { tryLater } from '@/platform/device/tryLater'
import { useStableCallback } from './useStableCallback'

/**
 * Does again what has failed, until it works: once the connection is back, and every now and then while the service can't
 * be reached or fails inside. Nobody has asked for it, so it fails in silence.
 */
export function useRetryOnline(hasFailed: boolean, retry: () => unknown) {
  const latest = useStableCallback(retry)
  const [attempt, setAttempt] = useState(0)

  useEffect(() => {
    if (!hasFailed) return
    return tryLater(attempt, async () => {
      await latest()
      setAttempt(attempt + 1)
    })
  }, [hasFailed, attempt, latest])
}
