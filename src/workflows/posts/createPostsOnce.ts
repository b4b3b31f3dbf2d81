import { createOnce } from '@/api/createOnce'
import { store, type TimelinePost, WorkflowRunner } from '@/store'

/** What tells a new post from others. */
export interface NewPost {
  timelineIds: readonly string[]
  type: string
  date: string
  localPath?: string | null
  content?: string | null
}

/** Creates posts exactly once. After a lost answer, they are known by their file, their text and their date. */
export const createPostsOnce = <Answer>(
  items: readonly NewPost[],
  send: (positions: number[]) => Promise<readonly Answer[]>,
  adopt: (post: TimelinePost) => Promise<Answer>,
) => createOnce({ items, alike, refresh: () => bringPosts(items[0]?.timelineIds ?? []), send, adopt })

/** Dates come last: to read them for thousands of posts takes its time. */
function alike({ timelineIds, type, date, localPath, content }: NewPost) {
  const time = Date.parse(date)
  return (store.getState().media?.[timelineIds[0] ?? ''] ?? []).filter(
    (post) =>
      post.type === type &&
      (post.media[0]?.local_path ?? '') === (localPath ?? '') &&
      (post.content ?? '') === (content ?? '') &&
      Date.parse(post.date) === time,
  )
}

/** Whether the posts of the Timelines are as new as the server's. A sync passes over a Timeline that was never loaded. */
async function bringPosts(timelineIds: readonly string[]) {
  if ((await WorkflowRunner.run(['media', 'getActualDataForAccount'])) === false) return false
  const missing = timelineIds.filter((timelineId) => !store.getState().media?.[timelineId])
  const loads = missing.map((timelineId) => WorkflowRunner.run(['media', 'getAllPosts'], timelineId))
  return (await Promise.all(loads)).every(Boolean)
}
