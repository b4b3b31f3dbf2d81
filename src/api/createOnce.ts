import { ERROR_MESSAGE, type RootState, store } from '@/store'
import { isUnanswered } from './failures'
import { correctionsOf, forgetDrafts, formsSent, rememberDrafts } from './unansweredDrafts'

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

/** An item on its way, with what the device remembers of it until the answer comes. */
interface Attempt<Item> {
  item: Item
  /** Its place among the items. */
  at: number
  draft: string
  remembered: RootState['unansweredDrafts'][string]
  /** Its saving was not answered before. */
  isRepeated: boolean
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
  const idsOf = (item: Item) => alike(item).map(({ id }) => id)
  const draftOf = draftsSentAs<Item>()
  const attempts = items.map((item, at): Attempt<Item> => {
    const draft = draftOf(item, drafts?.[at])
    const remembered = unansweredDrafts[draft] ?? { sent: [], before: idsOf(item) }
    return { item, at, draft, remembered, isRepeated: draft in unansweredDrafts }
  })
  const answers = new Map<Attempt<Item>, Answer>()
  const unanswered = () => attempts.filter((attempt) => !answers.has(attempt))

  /** An item is known by every form in which it was sent, and never by what looked like one of them before. */
  function noteSending(coming: readonly Attempt<Item>[], ownId?: string) {
    for (const attempt of coming) {
      const { item, remembered } = attempt
      const { sent, before } = remembered
      const form = JSON.stringify(item)
      if (sent.includes(form)) continue
      const others = sent.length ? idsOf(item).filter((id) => id !== ownId) : []
      attempt.remembered = { sent: [...sent, form], before: [...before, ...others] }
    }
    const sentAt = Date.now()
    rememberDrafts(Object.fromEntries(coming.map(({ draft, remembered }) => [draft, { ...remembered, sentAt }])))
  }

  async function findCreated() {
    if (!(await refresh())) throw new Error(ERROR_MESSAGE.NETWORK_FAILED)
    const known = new Set(attempts.flatMap(({ remembered }) => remembered.before))
    for (const attempt of attempts) {
      const { item, at, remembered } = attempt
      const sent = formsSent<Item>(remembered)
      const created = [...sent, item].flatMap(alike).find(({ id }) => !known.has(id))
      if (!created) continue
      known.add(created.id)
      const corrected = correctionsOf(item, sent)
      if (corrected) noteSending([attempt], created.id)
      answers.set(attempt, await adopt(created, at, corrected))
    }
  }

  if (isWary || attempts.some(({ isRepeated }) => isRepeated)) await findCreated()
  const missing = unanswered()
  if (missing.length) noteSending(missing)
  try {
    const sent = missing.length ? await send(missing.map(({ at }) => at)) : []
    for (const [i, attempt] of missing.entries()) answers.set(attempt, sent[i] as Answer)
  } catch (error) {
    if (!isUnanswered(error)) {
      forgetDrafts(attempts.flatMap(({ draft, isRepeated }) => (isRepeated ? [] : draft)))
      throw error
    }
    await findCreated()
    if (unanswered().length) throw error
  }
  forgetDrafts(attempts.map(({ draft }) => draft))
  return attempts.map((attempt) => answers.get(attempt) as Answer)
}

/**
 * Gives the draft of an item: the one that is named if it was sent before, or else the one that reads the same. By its
 * fields, not by its text: another version of the app may have put them in another order.
 */
function draftsSentAs<Item extends object>() {
  const { unansweredDrafts } = store.getState()
  const sent = Object.entries(unansweredDrafts).flatMap(([draft, attempt]) =>
    formsSent<Item>(attempt).map((form) => ({ draft, form })),
  )
  return (item: Item, named = JSON.stringify(item)) =>
    named in unansweredDrafts ? named : (sent.find(({ form }) => !correctionsOf(item, [form]))?.draft ?? named)
}
