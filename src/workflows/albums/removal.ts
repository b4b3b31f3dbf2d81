import { rootNavigate } from '@/bridge/navigation'
import { ERROR_MESSAGE, StateHelper, store, WorkflowRunner } from '@/store'
import { notPublicMomentsAlbumUpdate, removedPermissionsUpdate, updateAlbums } from '../updates'
import { timelineOfAlbum } from './cardItems'

const timelineOf = (albumUid: string) => timelineOfAlbum(store.getState(), albumUid) ?? ''

/** Takes an album from the Timeline with all that it holds, and says whether that worked. */
export async function removeAlbum(albumUid: string): Promise<boolean> {
  const timelineId = timelineOf(albumUid)
  const isGone = await WorkflowRunner.run(['albums', 'detachAlbumFromTimeline'], { timelineUid: timelineId, albumUid })
  if (!isGone) return false
  WorkflowRunner.run(['media', 'getPromptsByAgeCriteria'], { timelineId }) // none of them may be of this album
  updateAlbums()
  return true
}

/** Takes a card from its album with all that it holds. Ends when the albums of this device know. */
export async function removeCard(albumUid: string, albumCollectionUid: string) {
  const timelineId = timelineOf(albumUid)
  const answer = await WorkflowRunner.run(['albums', 'detachAlbumCollectionFromTimeline'], {
    timelineUid: timelineId,
    albumCollectionUid,
  })
  if (answer === ERROR_MESSAGE.ALBUM_IS_PRIVATE) {
    await notPublicMomentsAlbumUpdate()
    return rootNavigate('Albums')
  }
  if (answer === ERROR_MESSAGE.FORBIDDEN_RESOURCE) return removedPermissionsUpdate()

  const suggested = store.getState().prompt?.[timelineId]
  if (answer === true && suggested?.some(({ id }) => id === albumCollectionUid)) {
    const others = suggested.filter(({ id }) => id !== albumCollectionUid)
    StateHelper.setIn(['prompt', timelineId], others)
    await WorkflowRunner.run(['media', 'getPromptsByAgeCriteria'], { timelineId })
  }
  await updateAlbums()
}
