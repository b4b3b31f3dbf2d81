/*
 * Loads the templates and films of the Studio, and listens for results while the app runs. Each
 * new list from `useStudioVideos` goes to `countUnseen`, which derives the badge, the surprise and
 * the flag for showing it. `SurpriseVideoObserver` takes the surprise from the store.
 */
import '../workflows'
import isEqual from 'fast-deep-equal'
import { useEffect } from 'react'
import { subscribe } from '@/api/client'
import { graphql } from '@/api/graphql'
import { useWhenever } from '@/components/useWhenever'
import { useAppState } from '@/platform/app/useAppState'
import {
  isInFirstRun,
  type RootState,
  StateHelper,
  type StudioVideo,
  store,
  useCustomSelector,
  WorkflowRunner,
} from '@/store'
import { useStudioVideos } from '@/workflows/studio/useStudioVideos'
import { takeUpVideo } from '@/workflows/studio/videos'

const studioVideoGeneratingResultV2 = graphql(`
  subscription studioVideoGeneratingResultV2($accountUid: String!) {
    studioVideoGeneratingResultV2(accountUid: $accountUid) {
      accountUid
      uid
      isSeen
      status
      thumbnailUrl
      isSurpriseVideo
      title
      videoUrl
      duration
      subjectName
      animatedThumbnailUrl
    }
  }
`)

/** Keeps the films of the Studio, its templates and its badge true while the app runs. */
export function StudioObserver() {
  const authorized = useCustomSelector((state) => state.authorized)
  const accountId = useCustomSelector((state) => state.accountId)
  const ownSubjects = useCustomSelector((state) => state.accountSubjects.length)
  const isFirstRun = useCustomSelector(isInFirstRun)
  const { videos, getVideos } = useStudioVideos()
  const appState = useAppState()

  useWhenever([authorized, accountId, appState, ownSubjects, isFirstRun], () => {
    // Templates and films are loaded only for an account with at least one subject of its own, and
    // only in front.
    if (!authorized || !accountId || !ownSubjects || appState.state !== 'active') return
    WorkflowRunner.run(['studio', 'getStudioTemplates'])
    // The end of the first run is itself a reason to run again, so the films follow then.
    if (!isFirstRun) getVideos()
  })

  useEffect(() => {
    // A list that hasn't come yet counts as empty and gives a badge of 0.
    if (authorized) countUnseen(videos ?? [])
  }, [authorized, videos])

  useEffect(() => {
    if (!authorized || !accountId) return
    // The last argument loads the whole list again, for results that were missed while the
    // connection was lost.
    return subscribe(
      studioVideoGeneratingResultV2,
      { accountUid: accountId },
      ({ studioVideoGeneratingResultV2: video }) => takeUpVideo(video).catch(() => {}), // the one who ordered it has left
      getVideos,
    )
  }, [authorized, accountId, getVideos])

  return null
}

/** What nobody has watched yet lights the tab; one of them may be a surprise. */
function countUnseen(videos: readonly StudioVideo[]) {
  const { pendingMarkVideosAsSeen, studioBadge, studioSurpriseVideo, showStudioSurpriseVideo } = store.getState()
  // Without a `videoUrl` there is nothing to watch yet, so such a film doesn't count.
  const unseen = videos.filter(({ isSeen, videoUrl }) => !isSeen && videoUrl)
  const isWatched = ({ uid }: StudioVideo) => !!pendingMarkVideosAsSeen?.includes(uid) // the server doesn't know yet
  // Repeated with every new list until the server reports the film as seen, so a mark that got
  // lost is sent again.
  for (const { uid } of unseen.filter(isWatched)) WorkflowRunner.run(['studio', 'markVideoAsSeen'], { mediaUid: uid })

  // With three unseen films, one of them watched here already, the badge shows 2.
  const news = unseen.filter((video) => !isWatched(video))
  const surprise = news.findLast(({ isSurpriseVideo }) => isSurpriseVideo) ?? null
  const changes: Partial<RootState> = {}
  if (news.length !== studioBadge) changes.studioBadge = news.length
  // Compared by content, because a reloaded list may bring an equal film as a new object.
  if (!isEqual(surprise, studioSurpriseVideo)) changes.studioSurpriseVideo = surprise
  // The flag must not outlast its film: once no surprise is left, it is taken back.
  if (!surprise && showStudioSurpriseVideo) changes.showStudioSurpriseVideo = false
  if (Object.keys(changes).length) StateHelper.setAll(changes)
}
