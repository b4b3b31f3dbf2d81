import { ERROR_MESSAGE } from '@/store'
import { isUnanswered } from './failures'

interface Creation<Item, Created> {
  /** Tells this creation from others. */
  key: string
  /** The ids that the device knows already. */
  known: readonly string[]
  /** Everything the server has by now; nothing when it does not answer. */
  list(): Promise<readonly Item[] | undefined>
  idOf(item: Item): string
  /** Whether it looks like what is to be created. */
  isIt(item: Item): boolean
  create(): Promise<Created>
}

/** What was known before the first attempt of each creation whose answer has not come. */
const unanswered = new Map<string, readonly string[]>()

/**
 * Creates something once, also when an answer gets lost on its way back or the app is closed meanwhile. What the
 * server has, the device did not know and looks the same is taken for what an earlier attempt has created.
 */
export async function findOrCreate<Item, Created>(creation: Creation<Item, Created>) {
  const { key, list, idOf, isIt, create } = creation
  const known = unanswered.get(key) ?? creation.known
  const find = async () => {
    const items = await list()
    if (!items) throw new Error(ERROR_MESSAGE.NETWORK_FAILED)
    return items.find((item) => !known.includes(idOf(item)) && isIt(item))
  }

  let found = await find()
  let created: Created | undefined
  try {
    if (!found) created = await create()
  } catch (error) {
    if (!isUnanswered(error)) throw error
    unanswered.set(key, known)
    found = await find()
    if (!found) throw error
  }
  unanswered.delete(key)
  return { found, created }
}
