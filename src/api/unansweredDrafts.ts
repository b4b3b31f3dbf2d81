import { persist, type RootState, StateHelper, store } from '@/store'

type Attempts = RootState['unansweredDrafts']

/** Nobody comes back to more than so many creations that failed, beside the latest ones. */
const memory = 200

/** From now on the drafts count as unanswered, also for an app that is stopped before the answer comes. */
export function rememberDrafts(attempts: Attempts) {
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

export const formsSent = <Item>({ sent }: Pick<Attempts[string], 'sent'>) =>
  sent.map((text) => JSON.parse(text) as Item)

/** What has become of an item whose saving was not answered, as far as this device has heard. */
export function findUnanswered<Item extends object, Known extends { id: string }>(
  draft: string,
  item: Item,
  alike: (sent: Item) => readonly Known[],
) {
  const attempt = store.getState().unansweredDrafts[draft] ?? { sent: [], before: [] }
  const sent = formsSent<Item>(attempt)
  const created = sent.flatMap(alike).find(({ id }) => !attempt.before.includes(id))
  return created && { created, sent, corrected: correctionsOf(item, sent) }
}

/** What was kept on the device lacks the fields without a value, and those that a later version of the app has added. */
const isSame = (one: unknown, other: unknown) => JSON.stringify(one ?? '') === JSON.stringify(other ?? '')

/** The fields that differ from any of the forms in which an item was sent before, if there are any. */
export function correctionsOf<Item>(item: Item, sent: readonly Item[]): Partial<Item> | undefined {
  const corrected = Object.entries(item as object).filter(([name, value]) =>
    sent.some((earlier) => !isSame(earlier[name as keyof Item], value)),
  )
  return corrected.length ? (Object.fromEntries(corrected) as Partial<Item>) : undefined
}
