import { messageOf } from '@/api/failures'
import { albumPickerAlreadyAddedPopUp, somethingWentWrongPopUp, WarningVariant } from '@/bridge/popUps'
import { type CardTapItem, showToast } from '@/bridge/toasts'
import { ERROR_MESSAGE, StateHelper, store, WorkflowRunner } from '@/store'
import { isSameFile } from '../posts/createPostsOnce'
import {
  fullMomentsAlbumUpdate,
  notExistingMomentsAlbumUpdate,
  notExistingTimelinePostUpdate,
  notPublicMomentsAlbumUpdate,
  removedPermissionsUpdate,
} from '../updates'
import { MAX_SELECTED_ASSETS_LIMIT } from './albumCards'
import { cardItems } from './cardItems'

/** The first one whose text the failure carries says what is the matter. */
const reactions: [text: string, react: () => unknown][] = [
  [ERROR_MESSAGE.CARD_NOT_EXIST, notExistingMomentsAlbumUpdate],
  [ERROR_MESSAGE.ALREADY_COPIED, () => albumPickerAlreadyAddedPopUp(WarningVariant.First)],
  [ERROR_MESSAGE.ALBUM_IS_PRIVATE, notPublicMomentsAlbumUpdate],
  [ERROR_MESSAGE.FORBIDDEN_RESOURCE, removedPermissionsUpdate],
  [ERROR_MESSAGE.CONTENT_NOT_EXIST, notExistingTimelinePostUpdate],
  [ERROR_MESSAGE.CARD_IS_FULL, fullMomentsAlbumUpdate],
]

/**
 * Puts the post that is being copied into a card and says how that went. Copying is over then, unless the card is known
 * to be full: another one can be chosen. Gives false when the same card may take it the next time.
 */
export async function copyCurrentPost(card: CardTapItem): Promise<boolean> {
  const { id = '', albumId = '', albumCardLength = 0 } = card.metadata
  const post = store.getState().currentPost
  if (!post) return true
  if (albumCardLength >= MAX_SELECTED_ASSETS_LIMIT) {
    albumPickerAlreadyAddedPopUp(WarningVariant.Second)
    return true
  }

  // It names no post if it was chosen for the card from the phone. Stories can share a photo with anything.
  const [file] = post.type === 'journal' ? [] : post.media
  const isThere = cardItems(store.getState(), albumId, id).some(
    ({ type, media }) => !!file && type !== 'brisvale:journal' && isSameFile(media, file),
  )
  if (isThere) {
    albumPickerAlreadyAddedPopUp(WarningVariant.First)
    endCopying(post.id)
    return true
  }

  const place = { albumCollectionUid: id, postUid: post.id, albumUid: albumId }
  const answer = await WorkflowRunner.run(['albums', 'handleCopyToAlbum'], place)
  if (answer && 'uid' in answer) {
    endCopying(post.id)
    showToast('copyToAlbumToast', { item: card }, { id: 'copyToAlbumToast' })
    return true
  }
  const message = messageOf(answer).toLowerCase()
  const [, explain] = reactions.find(([text]) => message.includes(text.toLowerCase())) ?? []
  await (explain ?? somethingWentWrongPopUp)()
  endCopying(post.id)
  return !!explain
}

/** Somebody may have closed the albums meanwhile, and opened them for another post. */
function endCopying(postId: string) {
  if (store.getState().currentPost?.id === postId) StateHelper.setIn(['copyToAlbum'], false)
}
