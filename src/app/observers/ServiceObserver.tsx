import { useEffect } from 'react'
import { useWhenever } from '@/components/useWhenever'
import { useAppState } from '@/platform/app/useAppState'
import { useIsConnected } from '@/platform/device/network'
import { store, useCustomSelector, WorkflowRunner } from '@/store'
import { sendFirstRunEnd } from '@/workflows/account/firstRun'
import { getAchievements } from '@/workflows/updates'

/**
 * Asks at every activation whether the service still speaks with this version of the app, and what the family has reached
 * meanwhile. Tells it what it could not be told before.
 */
export function ServiceObserver() {
  const appState = useAppState()
  const isActive = appState.state === 'active'
  const isConnected = useIsConnected()
  const authorized = useCustomSelector((state) => state.authorized)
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

  useEffect(() => {
    if (isActive && isConnected && authorized) sendFirstRunEnd()
  }, [isActive, isConnected, authorized])

  useWhenever([isActive, isConnected], () => {
    if (!isActive || !isConnected) return
    WorkflowRunner.run(['account', 'logoutRequest'])
    if (store.getState().nicknameToReplace) WorkflowRunner.run(['iap', 'updateMe']) // which sends the name again
  })

  return null
}
