import { unlessOffline } from '@/bridge/popUps'
import { showToast } from '@/bridge/toasts'
import { useBusy } from '@/components/useBusy'
import { useStableCallback } from '@/components/useStableCallback'
import { t } from '@/localization/translate'
import { everySubject, StateHelper, shownPlace, store, WorkflowRunner } from '@/store'
import { shownPosts, shownTimelines } from '@/workflows/posts/shownPosts'
import { addedElsewhere, endWait } from '@/workflows/posts/waitingPosts'
import { asCurrentSubject } from '@/workflows/subjects/currentSubject'
import { getUpdatedPosts } from '@/workflows/updates'
import type { TimelineContent } from './useTimelineContent'

/** What a tap on the notice and a pull on the list do. */
export function useRefresh(feed: TimelineContent) {
  const [isRefreshing, run] = useBusy()
  const { waiting, setLastUploadedPostId, getTimelineContent } = feed

  /** Shows what the family has changed. What waits on this device already is there at once. */
  async function showUpdates() {
    const before = store.getState()
    const sync = getUpdatedPosts()
    if (!waiting.length && !(await sync)) return sayThatItFailed()
    const now = store.getState()
    // Somebody has just chosen what to see.
    if (now.filterTimeline !== before.filterTimeline || shownPlace(now) !== shownPlace(before)) return
    StateHelper.setIn(['filterTimeline'], null)
    const added = addedElsewhere(shownPosts(now), before.mediaBeforeScroll ?? before.media)
    endWait(added)
    if (added[0]) setLastUploadedPostId(added[0].id)
  }

  async function refresh() {
    const { timelineId, groupsOfSubjectsId } = store.getState()
    if (!timelineId) return
    if (groupsOfSubjectsId && !(await isGroupThere(groupsOfSubjectsId))) return
    // The posts of a filter could not be found: a filter that is set anew searches again.
    if (feed.filterState === 'failed')
      return StateHelper.updateIn(['filterTimeline'], (filter) => filter && { ...filter })
    if (feed.media?.length) return showUpdates()
    const isLoaded = await Promise.all(shownTimelines(store.getState()).map((id) => getTimelineContent(true, id)))
    if (isLoaded.includes(false)) sayThatItFailed()
  }

  return {
    isRefreshing,
    showUpdates: useStableCallback(() => run(showUpdates)),
    refresh: useStableCallback(() => run(refresh)),
  }
}

const sayThatItFailed = () =>
  showToast('extraToast', { text: unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain')) }, { id: 'refresh' })

/** Brings the groups up to date. Who looks at one that is gone sees the child or pet again that was there before. */
async function isGroupThere(group: string) {
  const isKnown = await WorkflowRunner.run(['subjects', 'getTimelineGroupList'])
  const { groupsOfSubjects, accountSubjectsId } = store.getState()
  if (!isKnown || groupsOfSubjects?.some(({ id }) => id === group)) return true
  const subjects = everySubject()
  const subject = subjects.find(({ uid }) => uid === accountSubjectsId) ?? subjects[0]
  if (subject) StateHelper.setAll(asCurrentSubject(subject))
  return false
}
