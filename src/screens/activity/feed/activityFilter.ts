/*
 * Turns the chosen filters into the flags and activity types of a request; with none chosen, isAll
 * is 1 and the types stay empty.
 */
import { ActivityTypes } from '@/store'

export const filterKeys = [
  ['comments', 'Comments'],
  ['likes', 'Likes'],
  ['me', 'UploadedByMe'],
  ['others', 'UploadedByOthers'],
] as const

const { audio, journal, measurement, timelineMedia, addBrisval, like, albumLike, albumComment, comment } = ActivityTypes

/** What the server is asked for. */
export function queryOf(filter: readonly string[]) {
  const has = (key: string) => filter.includes(key)
  // For ['likes'] this gives 0 for all three flags and [like, albumLike] as types.
  return {
    isAll: Number(!filter.length),
    isStrangerActivity: Number(has('others')),
    isMyActivity: Number(has('me')),
    types: [
      ...(has('me') || has('others') ? [audio, journal, measurement, timelineMedia, addBrisval] : []),
      ...(has('likes') ? [like, albumLike] : []),
      ...(has('comments') ? [albumComment, comment] : []),
    ],
  }
}
