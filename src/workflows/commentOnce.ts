import { createOnce } from '@/api/createOnce'
import { forgetDrafts } from '@/api/unansweredDrafts'
import { store } from '@/store'

export interface WrittenComment {
  uid: string
  text: string
  userUid: string
  created_at: string
}

interface Comment {
  id: string
}

interface NewComment {
  /** The id of the post or album item. */
  about: string
  text: string
  /** The latest comments as the person sees them. Without them they are asked for. */
  shown?: readonly WrittenComment[]
  latest: () => Promise<readonly WrittenComment[]>
  send: () => Promise<Comment>
}

const draftOf = (about: string, text: string) => `comment ${about} ${text}`

/** Who leaves the comments and comes back can press "Send" again while the first press is still on its way. */
const underWay = new Map<string, Promise<Comment | undefined>>()

/** Says something exactly once, although an answer can get lost after the service has kept it. */
export function commentOnce(comment: NewComment) {
  const draft = draftOf(comment.about, comment.text)
  const known = underWay.get(draft)
  if (known) return known
  const saying = say(comment, draft).finally(() => {
    if (underWay.get(draft) === saying) underWay.delete(draft)
  })
  underWay.set(draft, saying)
  return saying
}

async function say({ about, text, shown, latest, send }: NewComment, draft: string) {
  let comments = shown ?? (await latest())
  const { userId } = store.getState()
  const [comment] = await createOnce({
    items: [{ about, comment: text }],
    drafts: [draft],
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
    send: async () => [await send()],
    adopt: async (known): Promise<Comment> => known,
  })
  return comment
}

/**
 * What people see standing there, they say again on purpose: a comment whose answer got lost is no unanswered one from
 * the moment in which the list brings it. Gives the texts of those that it has brought.
 */
export function noteArrivedComments(about: string, comments: readonly WrittenComment[]) {
  const { unansweredDrafts, userId } = store.getState()
  const arrived = comments.filter(({ uid, userUid, text }) => {
    const draft = unansweredDrafts[draftOf(about, text)]
    return userUid === userId && draft && !draft.before.includes(uid)
  })
  const drafts = arrived.map(({ text }) => draftOf(about, text))
  forgetDrafts(drafts)
  for (const draft of drafts) underWay.delete(draft)
  return arrived.map(({ text }) => text)
}
