/*
 * Supplies likesOf with what it needs for album items: how to find one, how to sync, and how to
 * send a like, handle a refusal and log it.
 */
import { AnalyticsName, Screens } from '@/analytics/names'
import { isScreenAbout, rootNavigate } from '@/bridge/navigation'
import { type CardContentItem, ERROR_MESSAGE, store, WorkflowRunner } from '@/store'
import { likesOf } from '../likes'
import { tellIfRefused, updateAlbums } from '../updates'
import { albumOfItem, itemById } from './cardItems'
import { remarks } from './remarks'

const { ALBUM_NOT_EXIST, ALBUM_IS_PRIVATE } = ERROR_MESSAGE

const find = (id: string): CardContentItem | undefined => itemById(store.getState(), id)

/** The user's likes of what is in the albums. */
export const itemLikes = likesOf({
  find,
  sync: updateAlbums,

  async send(id, isLiked) {
    const item = find(id)
    const answer = await remarks.albumContentLike({ albumCollectionTimelineUid: id })
    const isAlbumLost = answer === ALBUM_NOT_EXIST || answer === ALBUM_IS_PRIVATE
    // Looked up before the refusal is handled, since albumOfItem finds only what the store still
    // lists; the id is needed afterwards to leave a screen about that album.
    const album = isAlbumLost && albumOfItem(store.getState(), id)
    await tellIfRefused(answer)
    if (album && isScreenAbout(album)) rootNavigate('Albums')
    // A refusal is a non-empty text, so only true itself counts as success.
    if (answer !== true) return false
    const params = {
      origin: Screens.AlbumsGallery,
      action: isLiked ? 'like' : 'unlike',
      post_id: id,
      post_type: item?.type,
      media_id: item?.media?.id,
    }
    WorkflowRunner.run(['analytics', 'logEvent'], { eventName: AnalyticsName.Like, params })
    return true
  },
})
