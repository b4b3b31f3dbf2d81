import { useEffect, useRef } from 'react'
import { useRetryOnline } from '@/components/useRetryOnline'
import { useAppState } from '@/platform/app/useAppState'
import { store, subjectOn, useCustomSelector, WorkflowRunner } from '@/store'

/**
 * Asks at the start and at every return what is shared with the user and what they may do there, and what they may do
 * when a subject has come or gone.
 */
export function ContentPermissionsObserver() {
  const appState = useAppState()
  const authorized = useCustomSelector((state) => state.authorized)
  const own = useCustomSelector((state) => state.accountSubjects)
  const followed = useCustomSelector((state) => state.followingAccountSubjects)
  const known = useRef([own, followed])
  /** The answer was lost that was to say whose Timeline it is. */
  const isOwnerMissing = useCustomSelector((state) => !!state.timelineId && !subjectOn(state.timelineId)(state))
  const areRightsMissing = useCustomSelector((state) => !!state.timelineId && !state.permissions?.[state.timelineId])
  useRetryOnline(authorized && (isOwnerMissing || areRightsMissing), refreshAccess)

  useEffect(() => {
    if (authorized && appState.state === 'active' && store.getState().timelineId) refreshAccess()
  }, [appState, authorized])

  useEffect(() => {
    if (authorized && isOwnerMissing) refreshAccess()
  }, [authorized, isOwnerMissing])

  useEffect(() => {
    const [ownBefore, followedBefore] = known.current
    known.current = [own, followed]
    const hasChanged = own !== ownBefore || followed !== followedBefore
    if (hasChanged && authorized) WorkflowRunner.run(['permissions', 'getPermissionsForUser'])
  }, [authorized, own, followed])

  return null
}

const refreshAccess = () => WorkflowRunner.run(['permissions', 'refreshAccess'])
