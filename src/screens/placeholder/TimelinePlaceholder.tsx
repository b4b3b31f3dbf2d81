import { useEffect } from 'react'
import { useAppState } from '@/platform/app/useAppState'
import { WorkflowRunner } from '@/store'
import { getUpdatedPosts } from '@/workflows/updates'
import { PlaceholderScreen } from './PlaceholderScreen'

/** Brings the account and its posts up to date whenever somebody comes to look at the Timeline. */
export function TimelinePlaceholder() {
  const { state } = useAppState()

  useEffect(() => {
    if (state !== 'active') return
    WorkflowRunner.run(['iap', 'updateMe'])
    getUpdatedPosts()
  }, [state])

  return <PlaceholderScreen />
}
