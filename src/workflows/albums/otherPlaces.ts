/*
 * Collects, for posts or album items about to be deleted, the kinds of places that would still
 * show them, by joining copies in cards with posts and items that use the same file.
 */
import { postById, store } from '@/store'
import { whatShowsFiles } from '../uploads/whatShowsFiles'
import { isInCard, itemById, timelineOfAlbum } from './cardItems'

export type OtherPlace = 'folder' | 'timeline' | 'otherTimeline'

/** Where these posts or album items stand besides: there they stay when these are deleted. */
export function otherPlacesOf(ids: readonly string[]): Set<OtherPlace> {
  const state = store.getState()
  const files = whatShowsFiles()
  const isOther = ({ id }: { id: string }) => !ids.includes(id)

  const placesOf = (id: string): OtherPlace[] => {
    const post = postById(id)(state)
    const item = itemById(state, id)
    const timelineId = post?.timelineId ?? timelineOfAlbum(state, item?.albumId ?? '')
    const shown = files.get((post?.media[0] ?? item?.media)?.id ?? '')
    // Those in ids are left out: when posts a and b share a photo and both go, neither counts for
    // the other, while a third post c does.
    const posts = [postById(item?.postId)(state) ?? [], shown?.posts ?? []].flat().filter(isOther)
    const isInFolder = isInCard(id)(state) || shown?.items.some(isOther)
    const timelines = posts.map((other) => (other.timelineId === timelineId ? 'timeline' : 'otherTimeline'))
    return isInFolder ? ['folder', ...timelines] : timelines
  }
  return new Set(ids.flatMap(placesOf))
}
