import { dateOfDay, isExpected } from '@/formats/calendarDay'
import { postsSortFunction } from '@/formats/dates'
import { postById, type RootState, subjectOn, type TimelinePost, type UploadQueueItem } from '@/store'

/** The Timelines on screen: the current one, or those of a group. */
export function shownTimelines({ timelineId, groupsOfSubjectsId, groupsOfSubjects }: RootState) {
  if (!groupsOfSubjectsId) return timelineId ? [timelineId] : []
  return groupsOfSubjects?.find(({ id }) => id === groupsOfSubjectsId)?.timelines ?? []
}

/**
 * The posts on screen, the latest first: those of the current Timeline, or of the Timelines of a group together. There
 * are none at all until they are loaded.
 */
export const shownPosts = (state: RootState) => postsOf(shownTimelines(state), state)

/** The posts of some Timelines together, the latest first. */
export function postsOf(timelines: readonly string[], { media }: RootState) {
  const lists = timelines.flatMap((id) => (media?.[id] ? [media[id]] : []))
  const posts = lists.length > 1 ? joined(timelines.join(), lists) : lists[0]
  return posts && withBirthsInPlace(posts)
}

/**
 * The same for the posts that one photo has on the Timelines of several children. Added to one after the other, it was
 * sent twice, from the same file of the device.
 */
export function photoKey({ id, date, media: [file] }: TimelinePost) {
  if (!file) return id
  const { original_filename: name, file_size: size } = file
  return `${name ? `${name} ${size}` : file.id} ${date}`
}

const remarks = ({ caption, likesCounter, commentsCounter }: TimelinePost) =>
  Number(!!caption) + likesCounter + commentsCounter

/** In a group, a photo of several children is there once: as the post on which people have said most. */
export function withoutDoubles(posts: TimelinePost[]) {
  const shown = new Map<string, TimelinePost>()
  for (const post of posts) {
    const known = shown.get(photoKey(post))
    if (!known || remarks(post) > remarks(known)) shown.set(photoKey(post), post)
  }
  return [...shown.values()]
}

/** Of what somebody has added, the post with the latest day: on screen, if any is there. */
export function latestOf(uploads: readonly UploadQueueItem[], state: RootState) {
  const ids = uploads.flatMap((upload) => ('postIds' in upload && upload.postIds) || upload.postId || [])
  const posts = ids.flatMap((id) => postById(id)(state) ?? [])
  const shown = posts.filter(({ timelineId }) => shownTimelines(state).includes(timelineId))
  return (shown.length ? shown : posts).sort(postsSortFunction)[0]
}

/** By the Timelines that were joined: the feed and an open viewer may show different ones. */
const latest = new Map<string, { lists: TimelinePost[][]; posts: TimelinePost[] }>()

/** The same list each time, as long as nothing in it has changed. */
function joined(name: string, lists: TimelinePost[][]) {
  const known = latest.get(name)
  if (lists.length === known?.lists.length && lists.every((list, at) => list === known.lists[at])) return known.posts
  const posts = lists.flat().sort(postsSortFunction)
  latest.set(name, { lists, posts })
  return posts
}

const isBirth = ({ type }: TimelinePost) => type === 'birthday'

/** Whether the child or pet of a Timeline is still to come, maybe later than on its due date. */
export const isExpectedOn = (timelineId?: string | null) => (state: RootState) => {
  const { birthday, type } = subjectOn(timelineId)(state) ?? {}
  return !!birthday && isExpected(birthday, state.media?.[timelineId ?? '']?.findLast(isBirth)?.createdAt, type)
}

/** By the list as it is stored, and for one time zone: people travel. */
const arranged = new WeakMap<TimelinePost[], { zone: number; posts: TimelinePost[] }>()

/**
 * A birth is a calendar day, stored as midnight UTC, which is another hour here or even another day. It stands at the
 * beginning of its day, before all that happened then.
 */
function withBirthsInPlace(stored: TimelinePost[]) {
  const zone = new Date().getTimezoneOffset()
  const known = arranged.get(stored)
  if (known?.zone === zone) return known.posts
  const posts = stored.filter((post) => !isBirth(post))
  for (const birth of stored.filter(isBirth)) {
    const dayBegins = dateOfDay(birth.date).getTime()
    // The latest come first: a birth that is in its place already is a later one.
    const after = posts.findLastIndex((post) => isBirth(post) || Date.parse(post.date) >= dayBegins)
    posts.splice(after + 1, 0, birth)
  }
  arranged.set(stored, { zone, posts })
  return posts
}
