import type { RootState } from './rootState'
import { store } from './stateHelper'

/** What is on screen: the Timeline of a child or pet, or a group of them. */
export const shownPlace = ({ groupsOfSubjectsId, timelineId }: Pick<RootState, 'groupsOfSubjectsId' | 'timelineId'>) =>
  groupsOfSubjectsId ?? timelineId

/**
 * A filter and the posts selected to be deleted belong to what was on screen when they were chosen. They end with it,
 * whoever brings something else: the switcher, a notification, an accepted invitation, a Timeline that was closed.
 */
store.subscribe((state, before) => {
  if (shownPlace(state) === shownPlace(before)) return
  const { filterTimeline, timelineMultipleDeleteInitialPost } = before
  if (filterTimeline && state.filterTimeline === filterTimeline) store.setState({ filterTimeline: null })
  if (
    timelineMultipleDeleteInitialPost &&
    state.timelineMultipleDeleteInitialPost === timelineMultipleDeleteInitialPost
  ) {
    store.setState({ timelineMultipleDeleteInitialPost: null })
  }
})
