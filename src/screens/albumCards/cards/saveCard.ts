import { isScreenAbout, rootNavigate } from '@/bridge/navigation'
import { requestFailedPopUp } from '@/bridge/popUps'
import type { CardTapItem } from '@/bridge/toasts'
import { ERROR_MESSAGE, type ErrorText, store, WorkflowRunner } from '@/store'
import { albumById } from '@/workflows/albums/cardItems'
import { copyCurrentPost } from '@/workflows/albums/copyToCard'
import {
  bringSavedItems,
  notExistingMomentsAlbumUpdate,
  notPublicMomentsAlbumUpdate,
  removedPermissionsUpdate,
  updateAlbums,
} from '@/workflows/updates'

/** What was changed of a card. All else stays as others have it. */
interface CardChanges {
  albumId: string
  name?: string
  /** One of the library. */
  coverId?: string
}

interface NewCard extends CardChanges {
  name: string
  draftId: string
}

/** Says what is the matter when nothing was saved. What was entered is still good unless this is true. */
async function isOver(answer: ErrorText | false, albumId: string, isCopying = false) {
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
  if (!isCopying && isScreenAbout(albumId)) rootNavigate('Albums') // whoever copies goes back to choose another one
  return true
}

/** Says whether the editor is done. */
export async function updateCard(id: string, changes: CardChanges) {
  const { albumId: albumUid, coverId } = changes
  if (!changes.name && !(await updateAlbums())) return isOver(false, albumUid)
  // The service takes no card without its name, which may have been changed elsewhere.
  const name = changes.name ?? albumById(store.getState(), albumUid)?.albumCards.items[id]?.metadata?.name
  if (!name) return isOver(ERROR_MESSAGE.CARD_NOT_EXIST, albumUid)
  const card = { albumCollectionUid: id, name, defaultAvatarUid: coverId, albumUid }
  const answer = await WorkflowRunner.run(['albums', 'updateAlbumCollection'], card)
  return answer === true || isOver(answer ?? false, albumUid)
}

/**
 * Makes a new card and says whether the editor is done. It can be made for the post that is being copied, which then goes
 * into it. Where only that fails, the card is given back as `made`: the next attempt fills the same one.
 */
export async function createCard(form: NewCard, isCopying: boolean, made?: CardTapItem) {
  const card = made ? await correct(made, form) : await create(form)
  if (!card || typeof card === 'string') return { isDone: await isOver(card || false, form.albumId, isCopying), made }
  if (isCopying) return { isDone: await copyCurrentPost(card), made: card }
  await bringSavedItems()
  return { isDone: true }
}

const create = ({ name: title, ...card }: NewCard) =>
  WorkflowRunner.run(['albums', 'createAlbumCollection'], { title, ...card })

async function correct(made: CardTapItem, { albumId: albumUid, name, coverId }: NewCard) {
  const { id = '' } = made.metadata
  const card = { albumCollectionUid: id, name, defaultAvatarUid: coverId, albumUid }
  const answer = await WorkflowRunner.run(['albums', 'updateAlbumCollection'], card)
  return answer === true ? { ...made, metadata: { ...made.metadata, name } } : answer
}
