import { useEffect } from 'react'
import { useAppState } from '@/platform/app/useAppState'
import { WorkflowRunner } from '@/store'

/** Asks at every activation whether the service still speaks with this version of the app. */
export function ServiceObserver() {
  const appState = useAppState()

  useEffect(() => {
    if (appState.state === 'active') WorkflowRunner.run(['permissions', 'getApiVersion'])
  }, [appState])

  return null
}
