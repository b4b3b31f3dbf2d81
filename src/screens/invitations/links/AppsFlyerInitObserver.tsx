import { useEffect } from 'react'
import { isAmidFirstRun, useCustomSelector } from '@/store'
import { replayDeepLink } from './deepLinks'

/** Takes up a link that still waits: at the start, in each new session, and when the first run is over. */
export function AppsFlyerInitObserver() {
  const sessionId = useCustomSelector((state) => state.sessionId)
  /** An update was fetched in this session: the app is about to start anew. */
  const isUpdating = useCustomSelector((state) => !!sessionId && state.updateInProgressSession === sessionId)
  const isBusy = useCustomSelector(isAmidFirstRun)

  useEffect(() => {
    if (sessionId && !isUpdating && !isBusy) replayDeepLink()
  }, [sessionId, isUpdating, isBusy])

  return null
}
