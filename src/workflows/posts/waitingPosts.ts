import { postById, type RootState, StateHelper, store, type TimelinePost } from '@/store'

/** While somebody looks further down the Timeline, what others add waits: it would move every tile. */
export function holdBack(isScrolled: boolean) {
  const { media, mediaBeforeScroll } = store.getState()
  if (isScrolled !== !!mediaBeforeScroll) StateHelper.setIn(['mediaBeforeScroll'], isScrolled ? media : null)
}

/** The same list each time: the Timeline is not put together anew for it. */
const none: TimelinePost[] = []

/** Which of these posts others have added since then. */
export function addedByOthers(posts: readonly TimelinePost[] = [], before: RootState['media']) {
  const { userId } = store.getState()
  const added = posts.filter(
    ({ id, timelineId, publisher }) =>
      before?.[timelineId] && publisher.id !== userId && !postById(id)({ media: before }),
  )
  return added.length ? added : none
}

/** Whoever has come to a post that waits, as by a notification, finds it on the Timeline from then on. */
export function endWait(posts: readonly TimelinePost[]) {
  const { media, mediaBeforeScroll } = store.getState()
  if (addedByOthers(posts, mediaBeforeScroll).length) StateHelper.setIn(['mediaBeforeScroll'], media)
}
