import { rememberOpenScreens, rootNavigate } from '@/bridge/navigation'
import { contentNotAvailablePopUp, requestFailedPopUp, WarningVariant } from '@/bridge/popUps'
import { FetchStatus, postById, type RootState, StateHelper, store, WorkflowRunner } from '@/store'
import { timelineOfAlbum } from './albums/cardItems'
import { shownTimelines } from './posts/shownPosts'
import { getUpdatedPosts, updateAlbums } from './updates'

/** Only the latest content that somebody asked for opens, and nothing covers what they have opened since. */
let latest = 0

/**
 * Opens content as soon as the store holds it. It is given up only when the store has been brought up to date and still
 * lacks it. What the store held already may be old: should it be gone, the viewer learns it while it opens.
 */
async function openOnceThere(open: (state: RootState) => boolean, refresh: () => Promise<boolean>) {
  const number = ++latest
  const isWanted = rememberOpenScreens()
  const isSettled = () => number !== latest || !isWanted() || open(store.getState())
  if (isSettled()) {
    refresh()
    return
  }
  const isUpToDate = await new Promise<boolean | 'opened'>((resolve) => {
    const stop = store.subscribe((state, before) => {
      if ((state.media === before.media && state.albumsData === before.albumsData) || !isSettled()) return
      stop()
      resolve('opened')
    })
    refresh().then((answer) => {
      stop()
      resolve(answer)
    })
  })
  if (isUpToDate === 'opened' || isSettled()) return
  if (isUpToDate) contentNotAvailablePopUp(WarningVariant.First)
  else requestFailedPopUp()
}

interface PostToOpen {
  id: string
  isSwipeDisabled?: boolean
  shouldOpenComments?: boolean
}

/** Shows a post full screen. */
export const openPost = (post: PostToOpen) =>
  openOnceThere((state) => {
    if (!postById(post.id)(state)) return false
    rootNavigate('TimeLineViewModeGallery', post)
    return true
  }, refreshPosts)

/** Shows the photos and videos that somebody added at once. */
export const openUpload = ({ postIdArray, pushData }: { postIdArray: string[]; pushData: Record<string, string> }) =>
  openOnceThere((state) => {
    if (!postIdArray.some((id) => postById(id)(state))) return false
    rootNavigate('MultipleMediaScreen', { postIdArray, pushData })
    return true
  }, refreshPosts)

interface ItemToOpen {
  albumId: string
  cardId: string
  /** Without one, the card opens at its first item. */
  itemId?: string
  shouldNavigateToComments?: boolean
}

/** Shows an item of an album full screen. */
export const openAlbumItem = ({ albumId, cardId, itemId, shouldNavigateToComments }: ItemToOpen) =>
  openOnceThere((state) => {
    const albums = state.albumsData?.[timelineOfAlbum(state, albumId) ?? '']
    const kind = albums?.brisvale[albumId] ? 'brisvale' : 'custom'
    const card = albums?.[kind]?.[albumId]?.albumCards.items[cardId]
    if (!card || (itemId && !card.cardContent?.[itemId])) return false

    const { name = '', color, cover, coverUrl, isReserved } = card.metadata ?? {}
    StateHelper.setIn(['activeAlbumsTab'], kind)
    rootNavigate('MomentsViewModeGallery', {
      categoryName: name,
      albumId: cardId,
      title: name,
      color: color?.colorCode,
      promptImageLink: cover?.media?.file_path ?? coverUrl,
      isReserved: !!isReserved,
      categoryId: albumId,
      idToFocus: itemId,
      shouldNavigateToComments,
    })
    return true
  }, refreshAlbums)

/** A Timeline that has never been loaded is not filled by the changes alone. */
async function refreshPosts() {
  const { media, timelineId } = store.getState()
  if (!timelineId || media?.[timelineId]) return getUpdatedPosts()
  return WorkflowRunner.run(['media', 'getAllPosts'], timelineId)
}

async function refreshAlbums() {
  const isUpToDate = await updateAlbums()
  const { albumsData, timelineId } = store.getState()
  if (!isUpToDate || albumsData?.[timelineId ?? '']) return isUpToDate
  return (await WorkflowRunner.run(['albums', 'getAlbumsData'])) === FetchStatus.SUCCESS
}

/** Brings the Timeline of a post on screen, unless it is there, alone or in a group. */
export function showTimelineOf(postId: string) {
  const state = store.getState()
  const timelineId = postById(postId)(state)?.timelineId
  if (!timelineId || shownTimelines(state).includes(timelineId)) return
  WorkflowRunner.run(['subjects', 'switchToTimeline'], { timelineId })
}

/** Shows the profile of the child or pet on a Timeline, the current one unless another is named. */
export function openProfile(wanted?: string | null) {
  const current = store.getState().timelineId
  const timelineId = wanted ?? current ?? ''
  if (timelineId !== current) WorkflowRunner.run(['subjects', 'switchToTimeline'], { timelineId })
  rootNavigate('ManageTimeline', { timelineId })
}
