import { useCallback, useEffect, useRef, useState } from 'react'
import { subscribe } from '@/api/client'
import { handleMediasCaching } from '@/api/files/mediaFiles'
import type { FileCompressedForMultipleTimelinesV2Subscription } from '@/api/generated/graphql'
import { graphql } from '@/api/graphql'
import { afterOpening } from '@/components/loading/afterOpening'
import { postById, type RootState, shownPlace, store, useCustomSelector, WorkflowRunner } from '@/store'
import { shownTimelines } from '@/workflows/posts/shownPosts'
import { bringCopies, getUpdatedPosts } from '@/workflows/updates'

const fileCompressedForMultipleTimelinesV2 = graphql(`
  subscription fileCompressedForMultipleTimelinesV2($timelineUids: [String!]!) {
    fileCompressedForMultipleTimelinesV2(timelineUids: $timelineUids) {
      id: uid
      file_path
      mimetype
      original_filename
      mediaSizes {
        id: uid
        file_path
        mimetype
      }
      posts {
        id: uid
        date
        publisherId: publisherUid
        type
        timelineId: timelineUid
      }
    }
  }
`)

const updatesForTimelineV2 = graphql(`
  subscription updatesForTimelineV2($timelineUid: String!, $userUid: String!) {
    updatesForTimelineV2(timelineUid: $timelineUid, userUid: $userUid) {
      msg
      timelineId: timelineUid
    }
  }
`)

const updatesForTimelinesV2 = graphql(`
  subscription updatesForTimelinesV2($timelineUids: [String!]!) {
    updatesForTimelinesV2(timelineUids: $timelineUids) {
      msg
      timelineId: timelineUid
    }
  }
`)

/** A file that can be seen by now, with the posts that show it. */
type CompressedFileEvent = FileCompressedForMultipleTimelinesV2Subscription['fileCompressedForMultipleTimelinesV2']

/** What comes until then is fetched together. Later changes don't put it off: somebody may add photos for minutes. */
const untilSync = 3000
/** How long the server needs until a new photo can be chosen for films. */
const untilPhotos = 2000

/** An announcement is for what is on screen, until the next sync has brought it. */
const momentOf = (state: RootState) => `${shownPlace(state)} ${state.lastModifiedTimestamp}`

/** Listens to what the family changes, and brings it. Gives whether new photos are on their way. */
export function useLiveUpdates() {
  const [announced, setAnnounced] = useState<string>()
  const sync = useRef<ReturnType<typeof setTimeout>>(undefined)
  const isAccessUncertain = useRef(false)
  const hasAskedForPhotos = useRef(false)

  const bring = useCallback((isForScreen: boolean) => {
    sync.current ??= setTimeout(() => {
      sync.current = undefined
      bringCopies()
      if (isAccessUncertain.current) WorkflowRunner.run(['permissions', 'refreshAccess'])
      isAccessUncertain.current = false
    }, untilSync)
    const state = store.getState()
    if (isForScreen && !state.handlingPushNotif) setAnnounced(momentOf(state))
  }, [])

  const takeFile = useCallback(
    (file: CompressedFileEvent) => {
      handleMediasCaching(file)
      const state = store.getState()
      const shown = shownTimelines(state)
      const isNew = ({ id, timelineId, publisherId }: CompressedFileEvent['posts'][number]) =>
        shown.includes(timelineId) && publisherId !== state.userId && !postById(id)(state)
      bring(!!file.posts?.some(isNew))
      if (!file.posts || state.studioPickerData?.[state.timelineId ?? ''] || hasAskedForPhotos.current) return
      hasAskedForPhotos.current = true
      setTimeout(() => WorkflowRunner.run(['studio', 'getAccountPhotos']), untilPhotos)
    },
    [bring],
  )

  /**
   * It can be about the child, a folder, or what the user may do there, as well as about posts: nothing is announced that
   * may not come.
   */
  const takeChange = useCallback(() => {
    isAccessUncertain.current = true
    bring(false)
  }, [bring])

  useProcessedFiles(takeFile)
  useChanges(takeChange)
  useEffect(
    () => () => {
      clearTimeout(sync.current)
      sync.current = undefined // or nothing would be brought any more
    },
    [],
  )

  return useCustomSelector((state) => announced === momentOf(state))
}

function useProcessedFiles(onFile: (file: CompressedFileEvent) => void) {
  const timelines = useCustomSelector(({ accountSubjects, followingAccountSubjects }) =>
    [...accountSubjects, ...followingAccountSubjects].map(({ timelineId }) => timelineId).join(),
  )

  useEffect(() => {
    if (!timelines) return
    return afterOpening(() =>
      subscribe(
        fileCompressedForMultipleTimelinesV2,
        { timelineUids: timelines.split(',') },
        ({ fileCompressedForMultipleTimelinesV2: file }) => onFile(file),
        getUpdatedPosts,
      ),
    )
  }, [timelines, onFile])
}

function useChanges(onChange: () => void) {
  const timelineUid = useCustomSelector((state) => state.timelineId)
  const userUid = useCustomSelector((state) => state.userId)
  const group = useCustomSelector(({ groupsOfSubjectsId, groupsOfSubjects }) =>
    groupsOfSubjectsId ? groupsOfSubjects?.find(({ id }) => id === groupsOfSubjectsId)?.timelines.join() : undefined,
  )

  useEffect(() => {
    if (!group && !timelineUid) return
    return afterOpening(() =>
      group
        ? subscribe(updatesForTimelinesV2, { timelineUids: group.split(',') }, () => onChange())
        : subscribe(updatesForTimelineV2, { timelineUid: timelineUid ?? '', userUid }, () => onChange()),
    )
  }, [group, timelineUid, userUid, onChange])
}
