import isEqual from 'fast-deep-equal'
import { request } from '@/api/client'
import { getCachedUrl, handleMediaCaching, preloadFileUrls } from '@/api/files/mediaFiles'
import { graphql } from '@/api/graphql'
import { newestAnswer } from '@/api/newestAnswer'
import { whileSignedIn } from '@/api/session/logout'
import { cautionPopUp } from '@/bridge/popUps'
import { t } from '@/localization/translate'
import { sleep } from '@/platform/sleep'
import { StateHelper, type StudioVideo, store, WorkflowRunner } from '@/store'

const getStudioVideosV2 = graphql(`
  query getStudioVideosV2 {
    getStudioVideosV2 {
      accountUid
      duration
      isSeen
      isSurpriseVideo
      status
      subjectName
      thumbnailUrl
      title
      uid
      videoUrl
      animatedThumbnailUrl
    }
  }
`)

const deleteStudioVideoV2 = graphql(`
  mutation deleteStudioVideoV2($accountVideoUid: String!) {
    deleteStudioVideoV2(accountVideoUid: $accountVideoUid) {
      message
    }
  }
`)

const markStudioVideosAsSeenV2 = graphql(`
  mutation markStudioVideosAsSeenV2($accountVideoUuids: [String!]!) {
    markStudioVideosAsSeenV2(accountVideoUuids: $accountVideoUuids) {
      message
      status
    }
  }
`)

type Change = (videos: readonly StudioVideo[]) => StudioVideo[]

const keepNewest = newestAnswer()
/** For each list that is on its way, what has changed since it was asked for: it may not know that yet. */
const sinceAsked = new Set<Change[]>()

function change(how: Change) {
  for (const changes of sinceAsked) changes.push(how)
  const { studioVideos } = store.getState()
  if (!studioVideos) return // one of them would look like all of them
  const changed = how(studioVideos)
  if (!isEqual(changed, studioVideos)) StateHelper.setIn(['studioVideos'], changed)
}

/** Their news may still be waiting for a file. */
const deleted = new Set<string>()

const without =
  (uid: string): Change =>
  (videos) =>
    videos.filter((video) => video.uid !== uid)

/** What is known stays where it is, and what is new comes first. */
const withNews =
  (news: StudioVideo): Change =>
  (videos) =>
    videos.some(({ uid }) => uid === news.uid)
      ? videos.map((video) => (video.uid === news.uid ? { ...video, ...news } : video))
      : [news, ...videos]

/** A film that nobody can watch, now or later. */
const hasFailed = ({ status, videoUrl }: StudioVideo) => status === 'failed' && !videoUrl

/** A film that could not be made costs nothing. One that nobody has ordered is not missed. */
function tellOfFailure({ isSurpriseVideo }: StudioVideo) {
  if (isSurpriseVideo) return
  WorkflowRunner.run(['account', 'getGems'])
  cautionPopUp(t('studioVideoFailed'))
}

/** How long a finished film is held back while its file is loaded, so that it plays at once. */
const untilShown = 5000

/** Takes up what the server tells of a film. */
export async function takeUpVideo(news: StudioVideo) {
  if (hasFailed(news)) {
    const known = store.getState().studioVideos?.find(({ uid }) => uid === news.uid)
    change(without(news.uid))
    if (known) tellOfFailure(known)
    return
  }
  if (news.videoUrl) {
    const timeIsUp = sleep(untilShown)
    await whileSignedIn(Promise.race([handleMediaCaching(getCachedUrl(news.videoUrl)), timeIsUp]))
  }
  if (deleted.has(news.uid)) return
  change(withNews(news))
  if (!store.getState().studioVideos) await videos.getStudioVideos()
}

export const videos = {
  /** Brings the films of the account. False when they can't be had; then what was there stays. */
  async getStudioVideos() {
    const changes: Change[] = []
    sinceAsked.add(changes)
    try {
      const ask = async () => (await request(getStudioVideosV2)).getStudioVideosV2
      await keepNewest(ask, (answer) => {
        const lost = answer.filter(hasFailed).map(({ uid }) => uid)
        const found = changes.reduce<StudioVideo[]>(
          (list, how) => how(list),
          answer.filter((video) => !hasFailed(video)),
        )
        const known = store.getState().studioVideos
        if (isEqual(found, known)) return
        StateHelper.setIn(['studioVideos'], found)
        // It was still being made when this device was here last.
        const missed = known?.find(({ uid }) => lost.includes(uid))
        if (missed) tellOfFailure(missed)
        preloadFileUrls(found.flatMap(({ videoUrl }) => videoUrl || []))
      })
      return true
    } catch {
      return false
    } finally {
      sinceAsked.delete(changes)
    }
  },

  async deleteStudioVideo({ accountVideoUid }: { accountVideoUid: string }) {
    const isGone = () => !store.getState().studioVideos?.some(({ uid }) => uid === accountVideoUid)
    try {
      await request(deleteStudioVideoV2, { accountVideoUid })
      deleted.add(accountVideoUid)
      change(without(accountVideoUid))
      await videos.getStudioVideos()
      return true
    } catch {
      return (await videos.getStudioVideos()) && isGone() // the answer may have got lost
    }
  },

  /** Counts at once. When the server doesn't hear of it, it is told again later. */
  async markVideoAsSeen({ mediaUid }: { mediaUid: string }) {
    change((known) => known.map((video) => (video.uid === mediaUid ? { ...video, isSeen: 1 } : video)))
    const others = () => (store.getState().pendingMarkVideosAsSeen ?? []).filter((uid) => uid !== mediaUid)
    try {
      await request(markStudioVideosAsSeenV2, { accountVideoUuids: [mediaUid] })
      StateHelper.setIn(['pendingMarkVideosAsSeen'], others())
    } catch {
      if (store.getState().authorized) StateHelper.setIn(['pendingMarkVideosAsSeen'], [...others(), mediaUid])
    }
  },
}
