import { useEffect, useRef } from 'react'
import { useRetryOnline } from '@/components/useRetryOnline'
import { useWhenever } from '@/components/useWhenever'
import { useAppState } from '@/platform/app/useAppState'
import { type RootState, store, subjectOn, useCustomSelector, WorkflowRunner } from '@/store'

/**
 * Asks at the start and at every return what is shared with the user and what they may do there, and what they may do
 * when a subject has come or gone, or is turned to.
 */
export function ContentPermissionsObserver() {
  const appState = useAppState()
  const authorized = useCustomSelector((state) => state.authorized)
  const own = useCustomSelector((state) => state.accountSubjects)
  const followed = useCustomSelector((state) => state.followingAccountSubjects)
  const timelineId = useCustomSelector((state) => state.timelineId)
  const known = useRef<unknown[]>([own, followed, timelineId])
  const isAccessUnknown = useCustomSelector(lacksAccess)

  // A sign-in is no reason: it has just asked itself.
  useWhenever([appState], () => {
    if (authorized && appState.state === 'active' && store.getState().timelineId) refreshAccess()
  })

  useRetryOnline(authorized && isAccessUnknown, refreshAccess)

  useEffect(() => {
    const before = known.current
    known.current = [own, followed, timelineId]
    const hasChanged = known.current.some((value, i) => value !== before[i])
    if (hasChanged && authorized) WorkflowRunner.run(['permissions', 'getPermissionsForUser'])
  }, [authorized, own, followed, timelineId])

  return null
}

/** An answer was lost that was to say whose Timeline is on screen, or what the user may do there. */
const lacksAccess = (state: RootState) => {
  const { timelineId, permissions } = state
  return !!timelineId && (!subjectOn(timelineId)(state) || !permissions?.[timelineId])
}

const refreshAccess = () => WorkflowRunner.run(['permissions', 'refreshAccess'])
