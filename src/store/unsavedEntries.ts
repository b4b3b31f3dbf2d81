import { everySubject } from './everySubject'
import type { RootState } from './rootState'
import { StateHelper, store } from './stateHelper'
import type { UnsavedEntries } from './types/unsaved'

type Editor = keyof UnsavedEntries

/** Keeps what somebody has entered and not saved, or forgets it without any. */
export function keepEntry<E extends Editor>(editor: E, id: string, entry?: UnsavedEntries[E]) {
  const known = store.getState().unsavedEntries[editor] as Record<string, UnsavedEntries[E]> | undefined
  if (known?.[id] === entry) return
  const { [id]: _, ...others } = known ?? {}
  StateHelper.mergeIn(['unsavedEntries'], { [editor]: entry ? { ...others, [id]: entry } : others })
}

/**
 * Forgets an entry that is saved or thrown away, but nothing else that is kept there by now: an answer can come late, when
 * somebody is writing the next one.
 */
export function forgetEntry<E extends Editor>(editor: E, id: string, entry?: UnsavedEntries[E]) {
  if (store.getState().unsavedEntries[editor]?.[id] === entry) keepEntry(editor, id)
}

/** What somebody has made and not saved, without the few words that they were writing about something. */
export function unsavedWork({ unsavedEntries }: Pick<RootState, 'unsavedEntries'>) {
  const { caption, location, date, keywords, text, ...work } = unsavedEntries
  return work
}

/** New entries of a Timeline are kept under its id. */
const isNewEntry = (id: string) => everySubject().some(({ timelineId }) => timelineId === id)

/** Whether what is left unsaved there comes back with the next new entry. */
export const beginsNextEntry = (id: string) => hasLostPlace(id) || isNewEntry(id)

/**
 * What an editor can begin with that was not saved the last time: what was left there, and then what waits for it, the
 * oldest first.
 */
export function unsavedEntriesFor<E extends Editor>(editor: E, id: string) {
  const entries = (store.getState().unsavedEntries[editor] ?? {}) as Record<string, UnsavedEntries[E]>
  const names = [...(id in entries ? [id] : []), ...entriesWithoutPlace(editor, id)]
  return names.map((from) => ({ id: from, entry: entries[from] as UnsavedEntries[E] }))
}

export const unsavedEntry = <E extends Editor>(editor: E, id: string) => unsavedEntriesFor(editor, id)[0]

/**
 * The names of unsaved entries that wait for the next one here: their saving has failed after somebody had left, or their
 * card or post was deleted, and this is their Timeline.
 */
export function entriesWithoutPlace(editor: Editor, id: string) {
  const { unsavedEntries, lostPlaces } = store.getState()
  const heirs = isNewEntry(id) ? ['', id] : [id]
  return Object.keys(unsavedEntries[editor] ?? {}).filter((name) => heirs.some((heir) => heir === lostPlaces[name]))
}

/** Lets an entry wait for the next time that its editor opens there, beside whatever is written there until then. */
export function letWait<E extends Editor>(editor: E, id: string, name: string, entry: UnsavedEntries[E]) {
  keepEntry(editor, name, entry)
  StateHelper.mergeIn(['lostPlaces'], { [name]: id })
}

export const hasLostPlace = (id: string) => id in store.getState().lostPlaces

/** What is not saved there begins the next entry on that Timeline; without one, on whichever comes next. */
export function withLostPlaces(
  lostPlaces: RootState['lostPlaces'],
  lost: readonly string[],
  timelineId: string | null | undefined,
): RootState['lostPlaces'] {
  const next = timelineId ?? ''
  const known = Object.entries(lostPlaces).map(([id, heir]) => [id, lost.includes(heir) ? next : heir])
  return Object.fromEntries([...known, ...lost.map((id) => [id, next])])
}
