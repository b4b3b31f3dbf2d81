import { ERROR_MESSAGE, store, type TimelinePost, WorkflowRunner } from '@/store'
import { isUnanswered } from '../failures'

/** What tells a new post from others. */
export interface NewPost {
  timelineIds: readonly string[]
  type: string
  date: string
  localPath?: string | null
  content?: string | null
}

/** Posts whose creation was never answered, with the ids of those that looked the same before. */
const unanswered = new Map<string, string[]>()

/**
 * Creates posts exactly once, although an answer can get lost after the server has acted. The posts are then looked
 * for among those of the next sync: at once and, if there is no connection, before the same ones are sent again.
 * `send` gets the positions of the posts to create and answers in their order; `adopt` makes the same kind of answer
 * from a post that is already there.
 */
export async function createOnce<T>(
  posts: readonly NewPost[],
  send: (positions: number[]) => Promise<readonly T[]>,
  adopt: (post: TimelinePost) => Promise<T>,
): Promise<T[]> {
  const names = posts.map((post) => JSON.stringify(post))
  const before = posts.map((post, at) => unanswered.get(names[at] as string) ?? alike(post).map(({ id }) => id))
  const answers = new Map<number, T>()

  async function findCreated() {
    if (!(await bringPosts(posts[0]?.timelineIds[0] ?? ''))) throw new Error(ERROR_MESSAGE.NETWORK_FAILED)
    const known = new Set(before.flat())
    for (const [at, post] of posts.entries()) {
      const created = alike(post).find(({ id }) => !known.has(id))
      if (!created) continue
      known.add(created.id)
      answers.set(at, await adopt(created))
    }
  }

  if (names.some((name) => unanswered.has(name))) await findCreated()
  const missing = [...posts.keys()].filter((at) => !answers.has(at))
  try {
    const sent = missing.length ? await send(missing) : []
    for (const [i, at] of missing.entries()) answers.set(at, sent[i] as T)
  } catch (error) {
    if (!isUnanswered(error)) throw error
    for (const [at, name] of names.entries()) unanswered.set(name, before[at] as string[])
    await findCreated()
    if (answers.size < posts.length) throw error
  }
  for (const name of names) unanswered.delete(name)
  return [...posts.keys()].map((at) => answers.get(at) as T)
}

const alike = ({ timelineIds, type, date, localPath, content }: NewPost) =>
  (store.getState().media?.[timelineIds[0] ?? ''] ?? []).filter(
    (post) =>
      post.type === type &&
      Date.parse(post.date) === Date.parse(date) &&
      (post.media[0]?.local_path ?? '') === (localPath ?? '') &&
      (post.content ?? '') === (content ?? ''),
  )

/** Whether the Timeline's posts are as new as the server's. A sync passes over a Timeline that was never loaded. */
async function bringPosts(timelineId: string) {
  if (!store.getState().media?.[timelineId]) return WorkflowRunner.run(['media', 'getAllPosts'], timelineId)
  return (await WorkflowRunner.run(['media', 'getActualDataForAccount'])) !== false
}
