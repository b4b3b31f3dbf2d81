import type { TimelinePost, TimelinePrompt } from '@/store'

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

/**
 * The same for the posts that one photo has on the Timelines of several children. Added to one after the other, it was
 * sent twice, from the same file of the device.
 */
function tileKey({ id, date, media: [file] }: TimelinePost) {
  if (!file) return id
  const { original_filename: name, file_size: size } = file
  return `${name ? `${name} ${size}` : file.id} ${date}`
}

function withoutDoubles(posts: TimelinePost[]) {
  const first = new Map<string, TimelinePost>()
  for (const post of posts) if (!first.has(tileKey(post))) first.set(tileKey(post), post)
  return [...first.values()]
}

/** The place of a post in the feed, or -1. */
export function placeOf(post: TimelinePost, groups: TimelineRowGroup[]) {
  const key = tileKey(post)
  for (const [at, group] of groups.entries()) {
    const within = group.findIndex((item) => isPost(item) && tileKey(item) === key)
    if (within >= 0) return 10 * at + within
  }
  return -1
}
