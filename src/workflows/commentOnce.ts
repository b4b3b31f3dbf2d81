import { createOnce } from '@/api/createOnce'
import { store } from '@/store'

export interface WrittenComment {
  uid: string
  text: string
  userUid: string
  created_at: string
}

interface NewComment<Answer> {
  /** The id of the post or album item. */
  about: string
  text: string
  /** The latest comments as the person sees them. Without them they are asked for. */
  shown?: readonly WrittenComment[]
  latest: () => Promise<readonly WrittenComment[]>
  send: () => Promise<Answer>
}

/** Says something exactly once, although an answer can get lost after the service has kept it. */
export async function commentOnce<Answer extends { id: string }>({
  about,
  text,
  shown,
  latest,
  send,
}: NewComment<Answer>) {
  let comments = shown ?? (await latest())
  const { userId } = store.getState()
  const [comment] = await createOnce({
    items: [{ about, comment: text }],
    alike: () =>
      comments
        .filter((other) => other.userUid === userId && other.text === text)
        .map((other) => ({ ...other, id: other.uid })),
    refresh: () =>
      latest().then(
        (answer) => {
          comments = answer
          return true
        },
        () => false,
      ),
    send: async (): Promise<{ id: string }[]> => [await send()],
    adopt: async (known): Promise<{ id: string }> => known,
  })
  return comment
}
