import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { useWhenever } from '@/components/useWhenever'
import { useAppState } from '@/platform/app/useAppState'
import { everySubject, postById, StateHelper, store, useCustomSelector, WorkflowRunner } from '@/store'
import { latestOf, shownTimelines } from '@/workflows/posts/shownPosts'
import { getUpdatedPosts, updateAlbums } from '@/workflows/updates'

/** What changes right after another Timeline or post was opened is part of opening it. */
const settled = 1000

/** Brings the posts up to date when there is a reason to, and shows a post that was just made. */
export function useSyncs(show: (postId: string) => void) {
  const isReady = useReadiness()
  const accessToken = useCustomSelector((state) => state.access_token)
  const filter = useCustomSelector((state) => state.filterTimeline)
  const accountId = useCustomSelector((state) => state.accountId)
  const created = useCustomSelector((state) => state.timelinePostsToUpload)

  useWhenever([accessToken, filter, accountId], () => {
    if (accountId && isReady()) getUpdatedPosts()
  })

  useEffect(() => {
    if (!created.length || !isReady()) return
    getUpdatedPosts().then(() => {
      const latest = latestOf(created, store.getState())
      if (latest) show(latest.id)
    })
  }, [created, isReady, show])

  useCopies(show)
  useReturns()
}

/** Whoever fills a card stays with its album. Coming here later, they find the last of what was copied to the Timeline. */
function useCopies(show: (postId: string) => void) {
  const isFocused = useIsFocused()
  const copied = useCustomSelector((state) => {
    const post = postById(state.copiedMediasToTimelineIds?.at(-1))(state)
    return post && shownTimelines(state).includes(post.timelineId) ? post.id : undefined
  })

  useEffect(() => {
    if (!isFocused || !copied) return
    show(copied)
    StateHelper.setIn(['copiedMediasToTimelineIds'], null)
  }, [isFocused, copied, show])
}

function useReadiness() {
  const timelineId = useCustomSelector((state) => state.timelineId)
  const currentPost = useCustomSelector((state) => state.currentPost)
  const readyAt = useRef(0)

  useWhenever([timelineId, currentPost], () => {
    if (Date.now() >= readyAt.current) readyAt.current = Date.now() + settled
  })

  return useRef(() => Date.now() >= readyAt.current).current
}

/** Whoever comes back to the app sees what happened meanwhile. */
function useReturns() {
  const appState = useAppState()

  useEffect(() => {
    if (!appState.isBackToForeground || !everySubject().length) return
    WorkflowRunner.run(['iap', 'updateMe'])
    getUpdatedPosts()
    const { permissions } = store.getState()
    if (Object.values(permissions ?? {}).some((words) => words.includes('read_album'))) updateAlbums()
  }, [appState])
}
