import type { RootParams } from '@/bridge/routes'
import { postById, type RootState } from '@/store'
import { cardItems, itemById } from '@/workflows/albums/cardItems'
import { shownPosts } from '@/workflows/posts/shownPosts'

/** What is commented on: a post, or an item in a card of an album. */
export interface CommentTarget {
  id: string
  isAlbumItem: boolean
  type?: string
  mediaId?: string
}

/**
 * The id that the viewer hands over is the target, whatever a sync does to the lists meanwhile. A place in a list
 * counts only where there is no id, and only in the moment the screen opens.
 */
export function commentTarget(params: RootParams['CommentsScreen'], state: RootState): CommentTarget | undefined {
  const { galleryName, categoryId = '', albumId = '', itemId, postIdFromActivity, postIndex = -1 } = params
  if (galleryName === 'Moments') {
    const item = itemId ? itemById(state, itemId) : cardItems(state, categoryId, albumId)[postIndex]
    const id = itemId ?? item?.id
    return id ? { id, isAlbumItem: true, type: item?.type, mediaId: item?.media?.id } : undefined
  }
  const post = postIdFromActivity ? postById(postIdFromActivity)(state) : shownPosts(state)?.[postIndex]
  const id = postIdFromActivity ?? post?.id
  return id ? { id, isAlbumItem: false, type: post?.type, mediaId: post?.media[0]?.id } : undefined
}
