import { postsSortFunction } from '@/formats/dates'
import type { RootState, TimelinePost } from '@/store'

/** The Timelines on screen: the current one, or those of a group. */
export function shownTimelines({ timelineId, groupsOfSubjectsId, groupsOfSubjects }: RootState) {
  if (!groupsOfSubjectsId) return timelineId ? [timelineId] : []
  return groupsOfSubjects?.find(({ id }) => id === groupsOfSubjectsId)?.timelines ?? []
}

/**
 * The posts on screen, the latest first: those of the current Timeline, or of the Timelines of a group together. There
 * are none at all until they are loaded.
 */
export function shownPosts(state: RootState) {
  const { media, groupsOfSubjectsId } = state
  const lists = shownTimelines(state).flatMap((id) => (media?.[id] ? [media[id]] : []))
  return groupsOfSubjectsId && lists.length ? joined(lists) : lists[0]
}

let latest: { lists: TimelinePost[][]; posts: TimelinePost[] } = { lists: [], posts: [] }

/** The same list each time, as long as nothing in it has changed. */
function joined(lists: TimelinePost[][]) {
  const isKnown = lists.length === latest.lists.length && lists.every((list, at) => list === latest.lists[at])
  if (!isKnown) latest = { lists, posts: lists.flat().sort(postsSortFunction) }
  return latest.posts
}
