import { useEffect } from 'react'
import { useAppState } from '@/platform/app/useAppState'
import { useCustomSelector, WorkflowRunner } from '@/store'
import { getAchievements } from '@/workflows/updates'

/**
 * Asks at every activation whether the service still speaks with this version of the app, and what the family has reached
 * meanwhile.
 */
export function ServiceObserver() {
  const appState = useAppState()
  const isActive = appState.state === 'active'
  const hasSubjects = useCustomSelector(
    ({ authorized, accountSubjects, followingAccountSubjects }) =>
      authorized && accountSubjects.length + followingAccountSubjects.length > 0,
  )

  useEffect(() => {
    if (appState.state === 'active') WorkflowRunner.run(['permissions', 'getApiVersion'])
  }, [appState])

  useEffect(() => {
    if (isActive && hasSubjects) getAchievements()
  }, [isActive, hasSubjects])

  return null
}
