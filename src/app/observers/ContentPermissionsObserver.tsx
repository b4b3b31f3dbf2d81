import { useEffect } from 'react'
import { useAppState } from '@/platform/app/useAppState'
import { useCustomSelector, WorkflowRunner } from '@/store'

/** Asks what the user may do whenever that may have changed. */
export function ContentPermissionsObserver() {
  const appState = useAppState()
  const authorized = useCustomSelector((state) => state.authorized)
  const own = useCustomSelector((state) => state.accountSubjects)
  const followed = useCustomSelector((state) => state.followingAccountSubjects)

  useEffect(() => {
    const hasSubjects = own.length > 0 || followed.length > 0
    if (authorized && appState.state === 'active' && hasSubjects) {
      WorkflowRunner.run(['permissions', 'getPermissionsForUser'])
    }
  }, [appState, authorized, own, followed])

  return null
}
