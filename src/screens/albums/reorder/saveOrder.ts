import { requestFailedPopUp } from '@/bridge/popUps'
import { type AlbumSummary, ERROR_MESSAGE, StateHelper, store, WorkflowRunner } from '@/store'
import { albumSummaries } from '@/workflows/albums/albumSummaries'
import { albumById, timelineOfAlbum } from '@/workflows/albums/cardItems'
import { notExistingMomentsAlbumUpdate, removedPermissionsUpdate, updateAlbums } from '@/workflows/updates'

export function startReordering() {
  const state = store.getState()
  StateHelper.setAll({
    brisvaleCategoriesForReorder: albumSummaries('brisvale')(state) ?? [],
    customCategoriesForReorder: albumSummaries('custom')(state) ?? [],
    brisvaleChangeOrderMode: true,
  })
}

export const stopReordering = () =>
  StateHelper.reset('brisvaleChangeOrderMode', 'brisvaleCategoriesForReorder', 'customCategoriesForReorder')

/**
 * Sends the whole order, and ends when the albums of this device are in it, too. Gives false for another attempt. The
 * service refuses all of it for an album that somebody else has deleted meanwhile.
 */
export async function saveOrder(order: readonly AlbumSummary[]): Promise<boolean> {
  const timelineUid = timelineOfAlbum(store.getState(), order[0]?.id ?? '') ?? ''
  await updateAlbums()
  const present = order.filter(({ id }) => albumById(store.getState(), id))
  const albums = present.map(({ id: albumUid }, place) => ({ albumUid, order: place }))
  const answer = await WorkflowRunner.run(['albums', 'reorderAlbums'], { timelineUid, albums })
  if (!answer) {
    requestFailedPopUp()
    return false
  }
  if (answer === ERROR_MESSAGE.ALBUM_NOT_EXIST) await notExistingMomentsAlbumUpdate()
  else if (answer === ERROR_MESSAGE.FORBIDDEN_RESOURCE) await removedPermissionsUpdate()
  else await updateAlbums()
  return true
}
