import { ownsTimeline, type RootState } from '@/store'

/** The first run waits for an invitation, and goes on with a child or pet of one's own. */
export const shownStep = (state: RootState) => {
  const isWaiting = !!state.deepLinksQueue?.invite || !!state.groupsOfSubjectsId || !ownsTimeline()(state)
  return isWaiting ? undefined : state.ftueStatus?.step
}
