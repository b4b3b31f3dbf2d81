import { useEffect } from 'react'
import { afterOpening } from '@/components/loading/afterOpening'
import { hasSettledIn, type RootState, store, useCustomSelector, WorkflowRunner } from '@/store'
import { shownPosts } from '@/workflows/posts/shownPosts'
import { getUpdatedPosts } from '@/workflows/updates'

/** How many there are to follow, or else whether one's own first child is settled in. */
const readiness = (state: RootState) => state.followingAccountSubjects.length || hasSettledIn(state)

/** What the account needs once the Timeline is open. What belongs to the Timeline itself comes by `ShownTimelinesObserver`. */
export function useOpeningLoads() {
  const ready = useCustomSelector(readiness)
  useEffect(() => (ready ? afterOpening(() => void load()) : undefined), [ready])
}

function load() {
  const state = store.getState()
  if (shownPosts(state)?.length) getUpdatedPosts().then(() => WorkflowRunner.run(['analytics', 'sendSessionId']))
  WorkflowRunner.run(['iap', 'updateMe'])
  if (!state.imglyStickersData) WorkflowRunner.run(['media', 'getStickers'])
  if (!state.lastMeasurementPostsData) WorkflowRunner.run(['media', 'getLatestMeasurements'])
  if (!state.referralLink) WorkflowRunner.run(['account', 'getReferralLink'])
}
