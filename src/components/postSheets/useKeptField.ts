import { keepEntry, store, type UnsavedEntries, useCustomSelector } from '@/store'
import { changesOf, type EntryForm, keptForm, newForm, restoredForm } from '../forms/entryForm'

type Field = 'caption' | 'location' | 'date'
type Fields = UnsavedEntries[Field]

export interface SubmittedText {
  /** What this may replace: the former text, and whatever was sent since without an answer. */
  replaces: readonly object[]
  /** Notes what somebody has agreed to replace: should the save fail, they are not asked about it again. */
  mayReplace: (others: object) => void
  /** Gives up what was written here, for what somebody else has written in the meantime. */
  takeOthers: () => void
}

/**
 * A field of a post or an album item as somebody corrects it here. That lives in the store alone until it is saved, also
 * while the app is closed. Where nobody has written, it follows what another device makes of it.
 */
export function useKeptField(name: Field, id: string, stored: string) {
  const kept = useCustomSelector((state) => state.unsavedEntries[name]?.[id])
  const start: Fields = { [name]: stored }
  const form: EntryForm<Fields> = kept ? restoredForm(start, kept, true) : newForm(start)
  const withText = (text: string) => ({ ...form, fields: { [name]: text } })
  const differs = (form: EntryForm<Fields>) => name in changesOf(form)
  const keep = (form: EntryForm<Fields>) => keepEntry(name, id, differs(form) ? keptForm(form, true) : undefined)

  return {
    text: form.fields[name] ?? '',
    write: (text: string) => keep(withText(text)),
    /** Whether there is anything to save: what was sent without an answer may be stored. */
    isNew: (text: string) => differs(withText(text)),
    /** To be called as a text is sent. */
    beginSending(text: string): SubmittedText {
      const replaceable = [...form.replaceable, { [name]: text }]
      keep({ ...withText(text), replaceable })
      return {
        replaces: [form.before, ...replaceable],
        mayReplace(others) {
          const sent = store.getState().unsavedEntries[name]?.[id]
          if (sent?.replaces) keepEntry(name, id, { ...sent, replaces: [...sent.replaces, others] })
        },
        takeOthers: () => keepEntry(name, id),
      }
    },
  }
}
