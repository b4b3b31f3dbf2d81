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

/** New entries of a Timeline are kept under its id. */
const isNewEntry = (id: string) => everySubject().some(({ timelineId }) => timelineId === id)

/** Whether what is left unsaved there comes back with the next new entry. */
export const beginsNextEntry = (id: string) => hasLostPlace(id) || isNewEntry(id)

/**
 * What an editor begins with that was not saved the last time. A new entry of a Timeline can also begin with one whose
 * own place is gone; the others go on waiting.
 */
export function unsavedEntry<E extends Editor>(editor: E, id: string) {
  const entries = (store.getState().unsavedEntries[editor] ?? {}) as Record<string, UnsavedEntries[E]>
  const from = id in entries ? id : isNewEntry(id) && entriesWithoutPlace(editor, id)[0]
  return from ? { id: from, entry: entries[from] as UnsavedEntries[E] } : undefined
}

/** The ids of unsaved entries whose card or post was deleted: the next new entry on the Timeline begins with them. */
export function entriesWithoutPlace(editor: Editor, timelineId: string) {
  const { unsavedEntries, lostPlaces } = store.getState()
  const isFor = (id: string) => id in lostPlaces && ['', timelineId].includes(lostPlaces[id] ?? '')
  return Object.keys(unsavedEntries[editor] ?? {}).filter(isFor)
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
