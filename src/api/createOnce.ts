import { ERROR_MESSAGE, persist, type RootState, StateHelper, store } from '@/store'
import { isUnanswered } from './failures'

interface Creation<Item, Known extends { id: string }, Answer> {
  items: readonly Item[]
  /**
   * Names the draft of each item, which stays the same while a person corrects it. A name is for one opening of an
   * editor: what is written there the next day is something else. Without a name, only what is sent again as it was
   * counts as the same.
   */
  drafts?: readonly (string | undefined)[]
  /** What this device knows of that could be what became of an item. */
  alike: (item: Item) => readonly Known[]
  /** Makes that as new as the server's, or tells that there is no connection. */
  refresh: () => Promise<unknown>
  /** Gets the positions of the items to create and answers in their order. */
  send: (positions: number[]) => Promise<readonly Answer[]>
  /**
   * Makes the same kind of answer from what is already there, for the item at that position. What was corrected since it
   * was sent has to be brought to it: others may have changed the rest.
   */
  adopt: (known: Known, position: number, corrected: Partial<Item> | undefined) => Promise<Answer>
  /** Looks at the server before it sends anything: an earlier attempt may have ended with the app. */
  isWary?: boolean
}

type Attempts = RootState['unansweredDrafts']

/** Nobody comes back to more than so many creations that failed, beside the latest ones. */
const memory = 200

/** From now on the drafts count as unanswered, also for an app that is stopped before the answer comes. */
function remember(attempts: Attempts) {
  StateHelper.updateIn(['unansweredDrafts'], (known) => {
    const others = Object.entries(known).filter(([draft]) => !(draft in attempts))
    return Object.fromEntries([...others.slice(-memory), ...Object.entries(attempts)])
  })
  persist.flush()
}

/** A draft that is saved or thrown away has nothing to do with the next one of that name. */
export function forgetDrafts(drafts: readonly string[]) {
  const { unansweredDrafts } = store.getState()
  if (!drafts.some((draft) => draft in unansweredDrafts)) return
  const rest = Object.entries(unansweredDrafts).filter(([draft]) => !drafts.includes(draft))
  StateHelper.setIn(['unansweredDrafts'], Object.fromEntries(rest))
}

/** Whoever knows what one draft has become can say so: it is not taken for what became of the others any more. */
export const claimCreated = (ids: readonly string[]) =>
  StateHelper.updateIn(['unansweredDrafts'], (drafts) =>
    Object.fromEntries(
      Object.entries(drafts).map(([draft, attempt]) => [draft, { ...attempt, before: [...attempt.before, ...ids] }]),
    ),
  )

/**
 * What has become of an item whose saving was not answered, as far as this device has heard, with the forms in which it was
 * sent, and what was corrected since.
 */
export function findUnanswered<Item extends object, Known extends { id: string }>(
  draft: string,
  item: Item,
  alike: (sent: Item) => readonly Known[],
) {
  const { sent: texts = [], before = [] } = store.getState().unansweredDrafts[draft] ?? {}
  const sent = texts.map((text) => JSON.parse(text) as Item)
  const created = sent.flatMap(alike).find(({ id }) => !before.includes(id))
  return created && { created, sent, corrected: correctionsOf(item, sent) }
}

/** Texts, because what was kept on the device has lost the fields without a value. */
const textOf = (item: unknown) => JSON.stringify(item)

/** The fields that differ from any of the forms in which an item was sent before, if there are any. */
export function correctionsOf<Item>(item: Item, sent: readonly Item[]): Partial<Item> | undefined {
  const corrected = Object.entries(item as object).filter(([name, value]) =>
    sent.some((earlier) => textOf(earlier[name as keyof Item]) !== textOf(value)),
  )
  return corrected.length ? (Object.fromEntries(corrected) as Partial<Item>) : undefined
}

/**
 * Creates something exactly once, although an answer can get lost after the server has acted. What was to be created
 * is then looked for on the server, as it was sent: at once and, if there is no connection or the app is stopped, before
 * the same draft is sent again. People correct a word in between, so that what is found may have to be changed.
 */
export async function createOnce<Item extends object, Known extends { id: string }, Answer>({
  items,
  drafts,
  alike,
  refresh,
  send,
  adopt,
  isWary = false,
}: Creation<Item, Known, Answer>): Promise<Answer[]> {
  const { unansweredDrafts } = store.getState()
  const sentBefore = Object.entries(unansweredDrafts).flatMap(([draft, { sent }]) =>
    sent.map((text) => ({ draft, form: JSON.parse(text) as Item })),
  )
  const names = items.map((item, at) => {
    const name = drafts?.[at] ?? textOf(item)
    if (name in unansweredDrafts) return name
    // By its fields, not by its text: another version of the app may have put them in another order.
    return sentBefore.find(({ form }) => !correctionsOf(item, [form]))?.draft ?? name
  })
  const idsOf = (item: Item) => alike(item).map(({ id }) => id)
  const attempts = items.map((item, at) => unansweredDrafts[names[at] as string] ?? { sent: [], before: idsOf(item) })
  const answers = new Map<number, Answer>()

  /** An item is known by every form in which it was sent, and never by what looked like one of them before. */
  function noteSending(positions: readonly number[], ownId?: string) {
    for (const at of positions) {
      const item = items[at] as Item
      const { sent, before } = attempts[at] as Attempts[string]
      if (sent.includes(textOf(item))) continue
      const others = sent.length ? idsOf(item).filter((id) => id !== ownId) : []
      attempts[at] = { sent: [...sent, textOf(item)], before: [...before, ...others] }
    }
    remember(Object.fromEntries(positions.map((at) => [names[at], attempts[at]])))
  }

  async function findCreated() {
    if (!(await refresh())) throw new Error(ERROR_MESSAGE.NETWORK_FAILED)
    const known = new Set(attempts.flatMap(({ before }) => before))
    for (const [at, item] of items.entries()) {
      const sent = attempts[at]?.sent.map((text) => JSON.parse(text) as Item) ?? []
      const created = [...sent, item].flatMap(alike).find(({ id }) => !known.has(id))
      if (!created) continue
      known.add(created.id)
      const corrected = correctionsOf(item, sent)
      if (corrected) noteSending([at], created.id)
      answers.set(at, await adopt(created, at, corrected))
    }
  }

  if (isWary || names.some((name) => name in unansweredDrafts)) await findCreated()
  const missing = [...items.keys()].filter((at) => !answers.has(at))
  if (missing.length) noteSending(missing)
  try {
    const sent = missing.length ? await send(missing) : []
    for (const [i, at] of missing.entries()) answers.set(at, sent[i] as Answer)
  } catch (error) {
    if (!isUnanswered(error)) {
      forgetDrafts(names.filter((name) => !(name in unansweredDrafts)))
      throw error
    }
    await findCreated()
    if (answers.size < items.length) throw error
  }
  forgetDrafts(names)
  return [...items.keys()].map((at) => answers.get(at) as Answer)
}
