import { ERROR_MESSAGE } from '@/store'
import { isUnanswered } from './failures'

interface Creation<Item, Record extends { id: string }, Answer> {
  items: readonly Item[]
  /** The records on this device that could be what became of an item. */
  alike: (item: Item) => readonly Record[]
  /** Makes those records as new as the server's, or tells that there is no connection. */
  refresh: () => Promise<boolean>
  /** Gets the positions of the items to create and answers in their order. */
  send: (positions: number[]) => Promise<readonly Answer[]>
  /** Makes the same kind of answer from a record that is already there. */
  adopt: (record: Record) => Promise<Answer>
}

/** Items whose creation was never answered, with the ids of the records that looked the same before. */
const unanswered = new Map<string, string[]>()

/**
 * Creates something exactly once, although an answer can get lost after the server has acted. What was to be created
 * is then looked for on the server: at once and, if there is no connection, before the same is sent again.
 */
export async function createOnce<Item, Record extends { id: string }, Answer>({
  items,
  alike,
  refresh,
  send,
  adopt,
}: Creation<Item, Record, Answer>): Promise<Answer[]> {
  const names = items.map((item) => JSON.stringify(item))
  const before = items.map((item, at) => unanswered.get(names[at] as string) ?? alike(item).map(({ id }) => id))
  const answers = new Map<number, Answer>()

  async function findCreated() {
    if (!(await refresh())) throw new Error(ERROR_MESSAGE.NETWORK_FAILED)
    const known = new Set(before.flat())
    for (const [at, item] of items.entries()) {
      const created = alike(item).find(({ id }) => !known.has(id))
      if (!created) continue
      known.add(created.id)
      answers.set(at, await adopt(created))
    }
  }

  if (names.some((name) => unanswered.has(name))) await findCreated()
  const missing = [...items.keys()].filter((at) => !answers.has(at))
  try {
    const sent = missing.length ? await send(missing) : []
    for (const [i, at] of missing.entries()) answers.set(at, sent[i] as Answer)
  } catch (error) {
    if (!isUnanswered(error)) throw error
    for (const [at, name] of names.entries()) unanswered.set(name, before[at] as string[])
    await findCreated()
    if (answers.size < items.length) throw error
  }
  for (const name of names) unanswered.delete(name)
  return [...items.keys()].map((at) => answers.get(at) as Answer)
}
