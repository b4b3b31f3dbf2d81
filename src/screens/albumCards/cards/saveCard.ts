import { rootNavigate } from '@/bridge/navigation'
import { requestFailedPopUp } from '@/bridge/popUps'
import { ERROR_MESSAGE, type ErrorText, WorkflowRunner } from '@/store'
import { copyCurrentPost } from '@/workflows/albums/copyToCard'
import {
  notExistingMomentsAlbumUpdate,
  notPublicMomentsAlbumUpdate,
  removedPermissionsUpdate,
  updateAlbums,
} from '@/workflows/updates'

interface CardForm {
  albumId: string
  name: string
  /** One of the library. Without it a card keeps the one it has. */
  coverId?: string
  /** Of a new card. */
  draftId?: string
}

/** Says what is the matter when nothing was saved. What was entered is still good unless this is true. */
async function isOver(answer: ErrorText | false, isCopying: boolean) {
  if (!answer) {
    requestFailedPopUp()
    return false
  }
  if (answer === ERROR_MESSAGE.FORBIDDEN_RESOURCE) {
    await removedPermissionsUpdate()
    return true
  }
  const tell = answer === ERROR_MESSAGE.ALBUM_IS_PRIVATE ? notPublicMomentsAlbumUpdate : notExistingMomentsAlbumUpdate
  await tell()
  if (!isCopying) rootNavigate('Albums') // whoever copies goes back to choose another album
  return true
}

/** Both say whether the editor is done. */
export async function updateCard(id: string, { albumId, name, coverId }: CardForm) {
  const card = { albumCollectionUid: id, name, defaultAvatarUid: coverId, albumUid: albumId }
  const answer = await WorkflowRunner.run(['albums', 'updateAlbumCollection'], card)
  return answer === true || isOver(answer ?? false, false)
}

/** A new card can be made for the post that is being copied, which then goes into it. */
export async function createCard({ albumId, name: title, coverId, draftId }: CardForm, isCopying: boolean) {
  const answer = await WorkflowRunner.run(['albums', 'createAlbumCollection'], { title, coverId, albumId, draftId })
  if (!answer || typeof answer === 'string') return isOver(answer || false, isCopying)
  if (isCopying) await copyCurrentPost(answer)
  else await updateAlbums()
  return true
}
