import { postById, type RootState, StateHelper, store, type TimelinePost } from '@/store'

/** The posts that this device has made. Its account can be on another phone, too, so that the publisher doesn't tell. */
const madeHere = new Set<string>()

export function noteMadeHere(ids: readonly string[]) {
  // Where the answer was lost, a sync has brought them first, and they wait already.
  endWait(ids.flatMap((id) => postById(id)(store.getState()) ?? []))
  for (const id of ids) madeHere.add(id)
}

/** While somebody looks further down the Timeline, what is added elsewhere waits: it would move every tile. */
export function holdBack(isScrolled: boolean) {
  const { media, mediaBeforeScroll } = store.getState()
  if (isScrolled !== !!mediaBeforeScroll) StateHelper.setIn(['mediaBeforeScroll'], isScrolled ? media : null)
}

/** The same list each time: the Timeline is not put together anew for it. */
const none: TimelinePost[] = []

/** Which of these posts have been added elsewhere since then. */
export function addedElsewhere(posts: readonly TimelinePost[] = [], before: RootState['media']) {
  const added = posts.filter(
    ({ id, timelineId }) => before?.[timelineId] && !madeHere.has(id) && !postById(id)({ media: before }),
  )
  return added.length ? added : none
}

/** Whoever has come to a post that waits, as by a notification, finds it on the Timeline from then on. */
export function endWait(posts: readonly TimelinePost[]) {
  const { media, mediaBeforeScroll } = store.getState()
  if (addedElsewhere(posts, mediaBeforeScroll).length) StateHelper.setIn(['mediaBeforeScroll'], media)
}
