import isEqual from 'fast-deep-equal'
import { instantOf, postsSortFunction } from '@/formats/dates'
import type { PostLike, RootState, TimelinePost } from '@/store'

const isNewer = (post: TimelinePost, than: TimelinePost) => instantOf(post.updatedAt) > instantOf(than.updatedAt)

/** The posts of several pages, each once, in the place where it was found first. */
export function joinPages(pages: readonly TimelinePost[][]) {
  const posts = new Map<string, TimelinePost>()
  for (const page of pages) {
    for (const post of page) {
      const other = posts.get(post.id)
      posts.set(post.id, !other || isNewer(post, other) ? post : joinHalves(other, post))
    }
  }
  return posts
}

/** A post through which the end of a page went: each half carries a part of what belongs to it. */
function joinHalves(first: TimelinePost, second: TimelinePost): TimelinePost {
  const [file, ...others] = first.media
  return {
    ...first,
    isLikedByMe: first.isLikedByMe || second.isLikedByMe,
    displayLikes: latestFirst([...first.displayLikes, ...second.displayLikes]),
    displayComments: latestFirst([...first.displayComments, ...second.displayComments]),
    media: file
      ? [{ ...file, mediaSizes: once([...file.mediaSizes, ...(second.media[0]?.mediaSizes ?? [])], 'id') }, ...others]
      : [],
  }
}

const once = <T extends Record<K, string>, K extends string>(items: T[], key: K) =>
  items.filter((item, at) => items.findIndex((other) => other[key] === item[key]) === at)

const latestFirst = <T extends PostLike>(items: T[]) =>
  once(items, 'uid').sort((a, b) => instantOf(b.created_at) - instantOf(a.created_at))

/**
 * A Timeline's list with what arrived for it. Of two versions of a post the newer one stays, so that it does not
 * matter in which order answers come. What did not change stays the same object, the list included.
 */
export function mergePosts(list: TimelinePost[], arrived: Iterable<TimelinePost>): TimelinePost[] {
  const coming = new Map<string, TimelinePost>()
  for (const post of arrived) {
    const other = coming.get(post.id)
    if (!other || isNewer(post, other)) coming.set(post.id, post)
  }
  const staying = list.filter((post) => {
    const other = coming.get(post.id)
    if (!other) return true
    if (!isNewer(post, other) && !isEqual(post, other)) return false
    coming.delete(post.id)
    return true
  })
  const live = [...coming.values()].filter(({ deletedAt }) => !deletedAt)
  if (!live.length && staying.length === list.length) return list
  for (const post of live) staying.splice(placeOf(post, staying), 0, post)
  return staying
}

/** Where a post belongs in a list that is in order. To put a few in their place is far cheaper than to sort them all. */
function placeOf(post: TimelinePost, list: TimelinePost[]) {
  let [from, to] = [0, list.length]
  while (from < to) {
    const middle = (from + to) >> 1
    if (postsSortFunction(list[middle] as TimelinePost, post) < 0) from = middle + 1
    else to = middle
  }
  return from
}

/** The loaded posts, but where one is held already, the object that the screens know. */
export function keepKnown(held: TimelinePost[] | undefined, loaded: TimelinePost[]): TimelinePost[] {
  if (!held?.length) return loaded
  const known = new Map(held.map((post) => [post.id, post]))
  const posts = loaded.map((post) => {
    const other = known.get(post.id)
    return other && isEqual(other, post) ? other : post
  })
  return posts.length === held.length && posts.every((post, at) => post === held[at]) ? held : posts
}

/** The posts of every Timeline without some of them. Lists that held none of these stay the same. */
export function withoutPosts(media: RootState['media'], postIds: readonly string[]): RootState['media'] {
  const gone = new Set(postIds)
  const held = Object.entries(media ?? {}).filter(([, posts]) => posts.some(({ id }) => gone.has(id)))
  if (!held.length) return media
  const rest = held.map(([timelineId, posts]) => [timelineId, posts.filter(({ id }) => !gone.has(id))])
  return { ...media, ...Object.fromEntries(rest) }
}
