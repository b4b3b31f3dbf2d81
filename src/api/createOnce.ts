import { ERROR_MESSAGE, persist, StateHelper, store } from '@/store'
import { isUnanswered } from './failures'

interface Creation<Item, Known extends { id: string }, Answer> {
  items: readonly Item[]
  /** What this device knows of that could be what became of an item. */
  alike: (item: Item) => readonly Known[]
  /** Makes that as new as the server's, or tells that there is no connection. */
  refresh: () => Promise<unknown>
  /** Gets the positions of the items to create and answers in their order. */
  send: (positions: number[]) => Promise<readonly Answer[]>
  /** Makes the same kind of answer from what is already there, for the item at that position. */
  adopt: (known: Known, position: number) => Promise<Answer>
  /** Looks at the server before it sends anything: an earlier attempt may have ended with the app. */
  isWary?: boolean
}

/** Nobody comes back to more than so many creations that failed. */
const memory = 200

/** From now on the creations count as unanswered, also for an app that is stopped before the answer comes. */
function remember(names: readonly string[], before: readonly string[][]) {
  const sent = names.map((name, at) => [name, before[at] ?? []] as const)
  StateHelper.updateIn(['unansweredCreations'], (known) =>
    Object.fromEntries([...Object.entries(known), ...sent].slice(-memory)),
  )
  persist.flush()
}

const forget = (names: readonly string[]) =>
  StateHelper.updateIn(['unansweredCreations'], (known) =>
    Object.fromEntries(Object.entries(known).filter(([name]) => !names.includes(name))),
  )

/**
 * Idempotent creation: makes something exactly once, although an answer can get lost after the server has acted. What
 * was to be created is then looked for on the server: at once and, if there is no connection or the app is stopped,
 * before the same is sent again.
 */
export async function createOnce<Item, Known extends { id: string }, Answer>({
  items,
  alike,
  refresh,
  send,
  adopt,
  isWary = false,
}: Creation<Item, Known, Answer>): Promise<Answer[]> {
  const names = items.map((item) => JSON.stringify([store.getState().userId, item]))
  const { unansweredCreations: unanswered } = store.getState()
  const before = items.map((item, at) => unanswered[names[at] as string] ?? alike(item).map(({ id }) => id))
  const answers = new Map<number, Answer>()

  async function findCreated() {
    if (!(await refresh())) throw new Error(ERROR_MESSAGE.NETWORK_FAILED)
    const known = new Set(before.flat())
    for (const [at, item] of items.entries()) {
      const created = alike(item).find(({ id }) => !known.has(id))
      if (!created) continue
      known.add(created.id)
      answers.set(at, await adopt(created, at))
    }
  }

  if (isWary || names.some((name) => name in unanswered)) await findCreated()
  const missing = [...items.keys()].filter((at) => !answers.has(at))
  if (missing.length) remember(names, before)
  try {
    const sent = missing.length ? await send(missing) : []
    for (const [i, at] of missing.entries()) answers.set(at, sent[i] as Answer)
  } catch (error) {
    if (!isUnanswered(error)) {
      forget(names.filter((name) => !(name in unanswered)))
      throw error
    }
    await findCreated()
    if (answers.size < items.length) throw error
  }
  forget(names)
  return [...items.keys()].map((at) => answers.get(at) as Answer)
}
