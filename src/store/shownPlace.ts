import type { RootState } from './rootState'
import { store } from './stateHelper'

/** What is on screen: the Timeline of a child or pet, or a group of them. */
export const shownPlace = ({ groupsOfSubjectsId, timelineId }: Pick<RootState, 'groupsOfSubjectsId' | 'timelineId'>) =>
  groupsOfSubjectsId ?? timelineId

/** How each of them ends. */
const ended = {
  filterTimeline: null,
  mediaBeforeScroll: null,
  timelineMultipleDeleteInitialPost: null,
  copyToAlbum: false,
}

/**
 * A filter, a scroll, the posts selected to be deleted, and the way of a post into an album belong to what was on screen
 * when they were begun. They end with it, whoever brings something else: the switcher, a notification, an accepted
 * invitation, a Timeline that was closed.
 */
store.subscribe((state, before) => {
  if (shownPlace(state) === shownPlace(before)) return
  const left = Object.entries(ended).filter(([key, none]) => {
    const name = key as keyof typeof ended
    return state[name] !== none && state[name] === before[name]
  })
  if (left.length) store.setState(Object.fromEntries(left))
})
