/*
 * Runs restoreFTUE through the caller's loading wrapper when no invitation is queued, at mount or
 * once a queued one goes away, unless a Timeline is set and its first run has reached the last
 * step.
 */
import { useEffect, useEffectEvent } from 'react'
import { ftueSteps, store, useCustomSelector } from '@/store'
import { restoreFTUE } from './restoreFTUE'

export type WhileLoading = <T>(timelineId: string, work: () => Promise<T>) => Promise<T>

/** Goes on with the first run. Whoever is invited deals with that first. */
export function useRestore(whileLoading: WhileLoading) {
  const isInvited = useCustomSelector((state) => !!state.deepLinksQueue?.invite)
  const restore = useEffectEvent(() => {
    const { timelineId, ftueStatus } = store.getState()
    if (timelineId && ftueStatus?.step === ftueSteps.STEP_END) return
    whileLoading(timelineId ?? '', restoreFTUE)
  })

  useEffect(() => {
    if (!isInvited) restore()
  }, [isInvited])
}
