import { isScreenAbout, rootNavigate } from '@/bridge/navigation'
import { requestFailedPopUp } from '@/bridge/popUps'
import { showToast } from '@/bridge/toasts'
import { t } from '@/localization/translate'
import { ERROR_MESSAGE, StateHelper, store, WorkflowRunner } from '@/store'
import { noteOwnDeletion } from '../ownDeletions'
import { getUpdatedPosts, notPublicMomentsAlbumUpdate, removedPermissionsUpdate, updateAlbums } from '../updates'
import { albumById, timelineOfAlbum } from './cardItems'

const timelineOf = (albumUid: string) => timelineOfAlbum(store.getState(), albumUid) ?? ''

/** The cards of an album with all that is in them, or what is in one of them. */
export function contentIds(albumUid: string, cardUid?: string): string[] {
  const cards = albumById(store.getState(), albumUid)?.albumCards.items ?? {}
  const idsIn = (id: string) => Object.keys(cards[id]?.cardContent ?? {})
  return cardUid ? idsIn(cardUid) : Object.keys(cards).flatMap((id) => [id, ...idsIn(id)])
}

/**
 * Whether nothing is inside but what somebody has seen there: ask it before you delete an album or a card. What others have
 * added meanwhile would be gone for good, so it is shown first.
 */
export async function isAllSeen(seen: readonly string[], albumUid: string, cardUid?: string) {
  if (!(await updateAlbums())) {
    requestFailedPopUp()
    return false
  }
  const isSeen = contentIds(albumUid, cardUid).every((id) => seen.includes(id))
  if (!isSeen) showToast('extraToast', { text: t('filledMeanwhile'), bottomIndent: 100 }, { id: 'filledMeanwhile' })
  return isSeen
}

/** Takes an album from the Timeline with all that it holds, and says whether that worked. */
export async function removeAlbum(albumUid: string): Promise<boolean> {
  const timelineId = timelineOf(albumUid)
  const forgetDeletion = noteOwnDeletion([albumUid])
  const isGone = await WorkflowRunner.run(['albums', 'detachAlbumFromTimeline'], { timelineUid: timelineId, albumUid })
  const isStillThere = updateAlbums().then(() => !!albumById(store.getState(), albumUid))
  isStillThere.then((isThere) => isThere && forgetDeletion()) // else it is gone, maybe without an answer
  getUpdatedPosts() // which name the folders that they are in
  if (!isGone) {
    if (await isStillThere) requestFailedPopUp()
    return false
  }
  WorkflowRunner.run(['media', 'getPromptsByAgeCriteria'], { timelineId }) // none of them may be of this album
  return true
}

/** The same for a card of an album. Ends when the albums of this device know. */
export async function removeCard(albumUid: string, albumCollectionUid: string) {
  const timelineId = timelineOf(albumUid)
  const answer = await WorkflowRunner.run(['albums', 'detachAlbumCollectionFromTimeline'], {
    timelineUid: timelineId,
    albumCollectionUid,
  })
  if (answer === ERROR_MESSAGE.ALBUM_IS_PRIVATE) {
    await notPublicMomentsAlbumUpdate()
    return isScreenAbout(albumUid) ? rootNavigate('Albums') : undefined
  }
  if (answer === ERROR_MESSAGE.FORBIDDEN_RESOURCE) return removedPermissionsUpdate()

  const suggested = store.getState().prompt?.[timelineId]
  if (answer === true && suggested?.some(({ id }) => id === albumCollectionUid)) {
    const others = suggested.filter(({ id }) => id !== albumCollectionUid)
    StateHelper.setIn(['prompt', timelineId], others)
    await WorkflowRunner.run(['media', 'getPromptsByAgeCriteria'], { timelineId })
  }
  getUpdatedPosts()
  await updateAlbums()
  if (!answer && albumById(store.getState(), albumUid)?.albumCards.items[albumCollectionUid]) requestFailedPopUp()
}
