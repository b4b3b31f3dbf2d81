import { createOnce } from '@/api/createOnce'
import { store, type TimelinePost, WorkflowRunner } from '@/store'

/** What tells a new post from others. Whatever else belongs to it counts as well when it is corrected. */
export interface NewPost {
  timelineId: string
  type: string
  date?: string
  localPath?: string | null
  /** Decimal megabytes, 0 where nobody could read it. Another phone can have another file under the same address. */
  fileSize?: number
  content?: string | null
}

interface PostCreation<Post extends NewPost, Answer> {
  posts: readonly Post[]
  /** Names the draft of a post among those for its Timeline. */
  draftOf: (post: Post) => string
  send: (positions: number[]) => Promise<readonly Answer[]>
  adopt: (post: TimelinePost, position: number, isCorrected: boolean) => Promise<Answer>
}

/** Creates posts exactly once. After a lost answer, they are known by their file, else by their text and their date. */
export const createPostsOnce = <Post extends NewPost, Answer>({
  posts,
  draftOf,
  send,
  adopt,
}: PostCreation<Post, Answer>) =>
  createOnce({
    items: posts,
    drafts: posts.map((post) => `${draftOf(post)} ${post.timelineId}`),
    alike,
    refresh: () => bringPosts(new Set(posts.map(({ timelineId }) => timelineId))),
    send,
    adopt,
  })

const oneByte = 1 / 1_000_000

/** Dates come last: to read them for thousands of posts takes its time. */
function alike({ timelineId, type, date, localPath, fileSize, content }: NewPost) {
  const isKnownByFile = type !== 'journal' && !!localPath
  const isSize = (size = 0) => !size || !fileSize || Math.abs(size - fileSize) < oneByte * 1.5
  return (store.getState().media?.[timelineId] ?? []).filter(
    (post) =>
      post.type === type &&
      (post.media[0]?.local_path ?? '') === (localPath ?? '') &&
      isSize(post.media[0]?.file_size) &&
      (isKnownByFile || ((post.content ?? '') === (content ?? '') && Date.parse(post.date) === Date.parse(date ?? ''))),
  )
}

/** Whether the posts of the Timelines are as new as the server's. A sync passes over a Timeline that was never loaded. */
async function bringPosts(timelineIds: ReadonlySet<string>) {
  if ((await WorkflowRunner.run(['media', 'getActualDataForAccount'])) === false) return false
  const missing = [...timelineIds].filter((timelineId) => !store.getState().media?.[timelineId])
  const loads = missing.map((timelineId) => WorkflowRunner.run(['media', 'getAllPosts'], timelineId))
  return (await Promise.all(loads)).every(Boolean)
}
