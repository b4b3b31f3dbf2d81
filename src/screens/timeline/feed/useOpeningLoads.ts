import { useEffect } from 'react'
import { afterOpening } from '@/components/loading/afterOpening'
import {
  hasSettledIn,
  may,
  ownsTimeline,
  type RootState,
  StateHelper,
  store,
  useCustomSelector,
  WorkflowRunner,
} from '@/store'
import { ageOn } from '@/workflows/posts/prompts'
import { shownPosts } from '@/workflows/posts/shownPosts'
import { getUpdatedPosts } from '@/workflows/updates'

/** How many there are to follow, or else whether one's own first child is settled in. */
const readiness = (state: RootState) => state.followingAccountSubjects.length || hasSettledIn(state)

/** What the account needs once the Timeline is open. */
export function useOpeningLoads() {
  const ready = useCustomSelector(readiness)
  useEffect(() => afterOpening(() => void load(!!ready)), [ready])
}

function load(isReady: boolean) {
  const state = store.getState()
  const hasOwn = state.accountSubjects.length > 0
  if (hasOwn || state.followingAccountSubjects.length) {
    WorkflowRunner.run(['media', 'getInviteesData'], { localUsage: false })
  }
  if (hasOwn && !state.prompt) loadPrompts()
  else if (hasOutgrownPrompts(state)) {
    WorkflowRunner.run(['media', 'getPromptsByAgeCriteria'], { timelineId: state.timelineId ?? '' })
  }
  if (!isReady) return
  if (shownPosts(state)?.length) getUpdatedPosts().then(() => WorkflowRunner.run(['analytics', 'sendSessionId']))
  // For the picker's marks: a new phone doesn't know what was added, nor one that was closed while it added something.
  if (may('update_timeline')(state)) {
    WorkflowRunner.run(['media', 'getOriginalMediaData'], { timelineId: state.timelineId ?? '' })
  }
  WorkflowRunner.run(['iap', 'updateMe'])
  if (!state.imglyStickersData) WorkflowRunner.run(['media', 'getStickers'])
  if (!state.lastMeasurementPostsData) WorkflowRunner.run(['media', 'getLatestMeasurements'])
  if (!state.referralLink) WorkflowRunner.run(['account', 'getReferralLink'])
}

/** Cards to suggest for every child and pet of the user's own. */
async function loadPrompts() {
  const answers = await Promise.all(
    store
      .getState()
      .accountSubjects.map(({ timelineId }) =>
        WorkflowRunner.run(['media', 'getPromptsByAgeCriteria'], { timelineId, responsePayload: true }),
      ),
  )
  const found = answers.filter((answer) => typeof answer === 'object')
  StateHelper.updateIn(['prompt'], (known) => Object.assign({}, ...found, known))
}

/** The first suggestion is the one on show. */
function hasOutgrownPrompts(state: RootState) {
  const { prompt, timelineId } = state
  if (!timelineId || !ownsTimeline()(state)) return false
  const first = prompt?.[timelineId]?.[0]
  const age = ageOn(timelineId)
  return !first || age < first.age_start || age > first.age_end
}
