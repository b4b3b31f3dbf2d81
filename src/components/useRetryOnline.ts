import { useEffect } from 'react'
import { whenOnlineAgain } from '@/bridge/connection'
import { useStableCallback } from './useStableCallback'

/** Does once more what has failed, whenever the connection is back. Nobody has asked for it, so it fails in silence. */
export function useRetryOnline(hasFailed: boolean, retry: () => unknown) {
  const latest = useStableCallback(retry)
  useEffect(() => (hasFailed ? whenOnlineAgain(latest) : undefined), [hasFailed, latest])
}
