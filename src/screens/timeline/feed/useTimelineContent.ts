/*
 * Gathers what the Timeline's screen renders into one object. The posts that shownPosts picks from
 * the store go through the filter search and the check for posts added elsewhere, and rowGroupsOf
 * joins the results with the prompt into row groups. Hooks for syncing, loading, live updates and
 * deletion run beside this path. The last uploaded post's id is set by useSyncs and by whoever
 * receives the object.
 */
import { useCallback, useMemo, useRef, useState } from 'react'
import { may, ownsTimeline, type RootState, store, useCustomSelector } from '@/store'
import { shownPosts } from '@/workflows/posts/shownPosts'
import { addedElsewhere } from '@/workflows/posts/waitingPosts'
import { getDataOfActiveSubjects } from '@/workflows/subjects/activeSubjects'
import { rowGroupsOf, type TimelineRowGroup } from './rowGroups'
import { useDeleteSelection } from './useDeleteSelection'
import { useFilterSearch } from './useFilterSearch'
import { useLiveUpdates } from './useLiveUpdates'
import { useSyncs } from './useSyncs'
import { useTimelineLoads } from './useTimelineLoads'

/** Everything that the Timeline shows, kept up to date for as long as its screen is there. */
export function useTimelineContent() {
  const media = useCustomSelector(shownPosts)
  const [lastUploadedPostId, setLastUploadedPostId] = useState<string | null>(null)
  const { filterState, matching } = useFilterSearch(media)
  const prompt = useCustomSelector(shownPrompt)
  const isGroup = useCustomSelector((state) => !!state.groupsOfSubjectsId)
  const isUserTimelineOwner = useCustomSelector(ownsTimeline())
  // A group of subjects takes no additions, whatever the permission says, and the long tap check
  // below then refuses every post.
  const canAddContent = useCustomSelector(may('update_timeline')) && !isGroup
  // The state setter keeps its identity between renders. useSyncs has it among its effects'
  // dependencies, so a new function per render would fetch updates again for as long as there are
  // posts to upload.
  useSyncs(setLastUploadedPostId)

  const mediaBeforeScroll = useCustomSelector((state) => state.mediaBeforeScroll)
  const waiting = useMemo(() => addedElsewhere(media, mediaBeforeScroll), [media, mediaBeforeScroll])

  const before = useRef<TimelineRowGroup[]>([])
  const timelineContent = useMemo(() => {
    // The groups of the last run go back in as the second argument, so the ref is read before it
    // is overwritten.
    before.current = rowGroupsOf({ posts: media, matching, waiting, isGroup, prompt }, before.current)
    return before.current
  }, [media, matching, waiting, isGroup, prompt])

  // The user's id is read when the check is made, so it is no dependency. Somebody who may add but
  // does not own the Timeline passes for their own posts only.
  const handleCheckAccessToLongTap = useCallback(
    (publisherId: string) => canAddContent && (isUserTimelineOwner || publisherId === store.getState().userId),
    [canAddContent, isUserTimelineOwner],
  )

  return {
    /** The posts without a filter. */
    media,
    /** What has been added elsewhere since somebody scrolled down, the latest first. */
    waiting,
    timelineContent,
    filterState,
    lastUploadedPostId,
    setLastUploadedPostId,
    subjectsData: useSubjectsData(),
    shouldRenderAddContentButton: canAddContent,
    isUserTimelineOwner,
    handleCheckAccessToLongTap,
    ...useTimelineLoads(),
    isAnnounced: useLiveUpdates(),
    ...useDeleteSelection(),
  }
}

export type TimelineContent = ReturnType<typeof useTimelineContent>

/** A card to suggest among the posts of a child or pet of the user's own. */
function shownPrompt(state: RootState) {
  const { suggestions, groupsOfSubjectsId, prompt, timelineId } = state
  if (suggestions !== 'ON' || groupsOfSubjectsId || !ownsTimeline()(state)) return undefined
  return prompt?.[timelineId ?? '']?.[0]
}

function useSubjectsData() {
  const groupsOfSubjectsId = useCustomSelector((state) => state.groupsOfSubjectsId)
  const groupsOfSubjects = useCustomSelector((state) => state.groupsOfSubjects)
  const own = useCustomSelector((state) => state.accountSubjects)
  const followed = useCustomSelector((state) => state.followingAccountSubjects)
  const type = useCustomSelector((state) => state.type)
  const avatar = useCustomSelector((state) => state.avatar)
  const baby_name = useCustomSelector((state) => state.baby_name)

  return useMemo(() => {
    if (!groupsOfSubjectsId) return { type, avatar, baby_name, groupData: undefined }
    const listOfAllSubjects = [...own, ...followed]
    // The undefined name stands before the spread, so that a name from getDataOfActiveSubjects
    // wins over it.
    return {
      baby_name: undefined,
      ...getDataOfActiveSubjects({ groupsOfSubjectsId, groupsOfSubjects, listOfAllSubjects }),
    }
  }, [groupsOfSubjectsId, groupsOfSubjects, own, followed, type, avatar, baby_name])
}
