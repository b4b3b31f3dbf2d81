import type { TimelinePost, TimelinePrompt } from '@/store'
import { photoKey, withoutDoubles } from '@/workflows/posts/shownPosts'

export type TimelineFeedItem = TimelinePost | TimelinePrompt
/** Up to ten items, each in its place of the grid. */
export type TimelineRowGroup = TimelineFeedItem[]

export const isPost = (item: TimelineFeedItem): item is TimelinePost => item.type !== 'brisvale'

interface Feed {
  posts?: TimelinePost[]
  /** The posts that a filter lets through; without a filter, all. */
  matching?: Set<string>
  /** Posts that are not to be seen yet. */
  waiting?: TimelinePost[]
  /** Whether the posts of several children are shown together. */
  isGroup?: boolean
  prompt?: TimelinePrompt
}

/** Where a suggestion stands among the posts, or at their end when there are fewer. */
const promptPlace = 4

/**
 * The feed as the list draws it. It ends with an empty group; without any, the posts are not loaded. A group in which
 * nothing changed stays the same object.
 */
export function rowGroupsOf(feed: Feed, before: TimelineRowGroup[] = []): TimelineRowGroup[] {
  const { posts, matching, waiting = [], isGroup, prompt } = feed
  if (!posts) return []
  const shown = posts.filter((post) => (!matching || matching.has(post.id)) && !waiting.includes(post))
  const items: TimelineFeedItem[] = isGroup ? withoutDoubles(shown) : shown
  if (prompt && items.length > 1) items.splice(promptPlace, 0, prompt)
  const count = Math.ceil(items.length / 10) + 1
  return Array.from({ length: count }, (_, at) => {
    const group = items.slice(10 * at, 10 * at + 10)
    const known = before[at]
    return known?.length === group.length && group.every((item, i) => item === known[i]) ? known : group
  })
}

/** The place of a post in the feed, or -1. */
export function placeOf(post: TimelinePost, groups: TimelineRowGroup[]) {
  const key = photoKey(post)
  for (const [at, group] of groups.entries()) {
    const within = group.findIndex((item) => isPost(item) && photoKey(item) === key)
    if (within >= 0) return 10 * at + within
  }
  return -1
}
