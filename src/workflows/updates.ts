import {
  albumPickerMaxPickedPopUp,
  contentNotAvailablePopUp,
  WarningVariant,
  youAreNotAllowedToDoPopUp,
} from '@/bridge/popUps'
import { WorkflowRunner } from '@/store'

let isRunning = false
let isWanted = false

/**
 * Brings the posts up to date. Calls made while a sync runs return at once. One that comes when the sync has already
 * asked the server may know of something newer, so another one follows.
 */
export async function getUpdatedPosts() {
  isWanted = true
  if (isRunning) return
  isRunning = true
  try {
    while (isWanted) {
      await Promise.resolve() // calls of the same moment share one sync
      isWanted = false
      await WorkflowRunner.run(['media', 'getActualDataForAccount'])
    }
  } finally {
    isRunning = false
  }
}

export const updateAlbums = () => WorkflowRunner.run(['albums', 'updateAlbumsData'])

/** Each says what is the matter, and then takes from the screen what is not there any more. */
export async function notExistingTimelinePostUpdate() {
  contentNotAvailablePopUp(WarningVariant.Second)
  await getUpdatedPosts()
}

export async function notExistingMomentsAlbumUpdate() {
  contentNotAvailablePopUp(WarningVariant.Second)
  await updateAlbums()
}

export async function notPublicMomentsAlbumUpdate() {
  contentNotAvailablePopUp(WarningVariant.Third)
  await updateAlbums()
}

export async function fullMomentsAlbumUpdate() {
  albumPickerMaxPickedPopUp()
  await updateAlbums()
}

export async function removedPermissionsUpdate() {
  youAreNotAllowedToDoPopUp()
  await getUpdatedPosts()
  await updateAlbums()
}
