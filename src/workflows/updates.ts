import { isErrorText } from '@/api/failures'
import {
  albumPickerMaxPickedPopUp,
  contentNotAvailablePopUp,
  WarningVariant,
  youAreNotAllowedToDoPopUp,
} from '@/bridge/popUps'
import { ERROR_MESSAGE, type ErrorText, FetchStatus, postById, store, WorkflowRunner } from '@/store'

/**
 * Brings the posts up to date. It answers when a sync that began after the call has ended, and says whether that one
 * succeeded: what the store lacks then is gone. Calls made before that sync begins share it.
 */
export const getUpdatedPosts = async (): Promise<boolean> =>
  (await WorkflowRunner.run(['media', 'getActualDataForAccount'])) !== false

/** The same for the albums. */
export const updateAlbums = async (): Promise<boolean> =>
  (await WorkflowRunner.run(['albums', 'updateAlbumsData'])) !== false

/**
 * Both try a second time where the first answer is lost, for whoever has just saved something: they would save it again if
 * it did not show.
 */
export const bringSavedPosts = async () => (await getUpdatedPosts()) || getUpdatedPosts()
export const bringSavedItems = async () => (await updateAlbums()) || updateAlbums()

/** The posts and the albums: for whoever has corrected something, as its copies are corrected, too, or asks for them. */
export const bringCopies = async () =>
  (await Promise.all([bringSavedPosts(), bringSavedItems()])).every((isKnown) => isKnown)

/**
 * A post as the service has it, or false if that can't be had: whoever changes a part of it has to send its day along, and
 * others may have changed that. One that was deleted is as it was before.
 */
export async function latestPost(id: string) {
  const known = postById(id)(store.getState())
  return (await bringSavedPosts()) && (postById(id)(store.getState()) ?? known)
}

/** Brings the whole album tree, for a Timeline that it lacks, unless that is on its way. */
export function loadAlbums() {
  const isOnItsWay = store.getState().albumsFetchStatus === FetchStatus.LOADING
  if (!isOnItsWay) WorkflowRunner.run(['albums', 'getAlbumsData'])
}

/** Whether the album tree has been loaded. */
export const checkAlbumsStatus = (): Promise<boolean> => WorkflowRunner.run(['effects', 'getAlbumsIsReadyStatus'])

/** Learns what the children and pets are called, when they were born, and how much is new about them. */
export function updateSubjects() {
  WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated'])
  WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])
}

/** Learns what the family can reach, and has. */
export const getAchievements = (): Promise<boolean> => WorkflowRunner.run(['achievements', 'getAccountAchievements'])

/** Content can be gone with its whole Timeline, of which these syncs hear nothing. */
const takeAwayLost = (sync: () => Promise<boolean>) =>
  Promise.all([sync(), WorkflowRunner.run(['permissions', 'refreshAccess'])])

/** Each says what is the matter, and then takes from the screen what is not there any more. */
export async function notExistingTimelinePostUpdate() {
  contentNotAvailablePopUp(WarningVariant.Second)
  await takeAwayLost(getUpdatedPosts)
}

export async function notExistingMomentsAlbumUpdate() {
  contentNotAvailablePopUp(WarningVariant.Second)
  await takeAwayLost(updateAlbums)
}

export async function notPublicMomentsAlbumUpdate() {
  contentNotAvailablePopUp(WarningVariant.Third)
  await takeAwayLost(updateAlbums)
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

/** What people hear of a refusal, by its text. */
export const usualReactions: Partial<Record<ErrorText, () => Promise<void>>> = {
  [ERROR_MESSAGE.FORBIDDEN_RESOURCE]: removedPermissionsUpdate,
  [ERROR_MESSAGE.POST_NOT_EXIST]: notExistingTimelinePostUpdate,
  [ERROR_MESSAGE.ALBUM_NOT_EXIST]: notPublicMomentsAlbumUpdate,
  [ERROR_MESSAGE.ALBUM_IS_PRIVATE]: notPublicMomentsAlbumUpdate,
  [ERROR_MESSAGE.CARD_NOT_EXIST]: notPublicMomentsAlbumUpdate,
  [ERROR_MESSAGE.CONTENT_NOT_EXIST]: notPublicMomentsAlbumUpdate,
  [ERROR_MESSAGE.CARD_IS_FULL]: fullMomentsAlbumUpdate,
}

/**
 * Tells people why, if this answer says that something, or the right to change it, is no longer there. What is gone leaves
 * the screen. Gives whether that was the answer.
 */
export async function tellIfRefused(answer: unknown) {
  const react = isErrorText(answer) ? usualReactions[answer] : undefined
  await react?.()
  return !!react
}
