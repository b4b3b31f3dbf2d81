import isEqual from 'fast-deep-equal'
import type { Corrections } from '@/store'
import { keywordChanges, withChanges } from '@/workflows/posts/tags'
import type { TagState } from '../details/tagState'

/** What an editor holds. */
export interface EntryForm<Fields> {
  fields: Fields
  /** How they read before somebody changed them. */
  before: Fields
  /** What a correction may replace as well: what was sent of it without an answer, and what somebody agreed to replace. */
  replaceable: readonly object[]
}

type Kept = Corrections & { tags?: TagState }

const only = <Fields extends object>(fields: Fields, isWanted: (name: keyof Fields, value: unknown) => boolean) =>
  Object.fromEntries(
    Object.entries(fields).filter(([name, value]) => isWanted(name as keyof Fields, value)),
  ) as Partial<Fields>

export const newForm = <Fields>(start: Fields): EntryForm<Fields> => ({ fields: start, before: start, replaceable: [] })

/** Whoever takes back what was sent without an answer has changed it, too: it may be stored. */
export const changesOf = <Fields extends object>({ fields, before, replaceable }: EntryForm<Fields>) =>
  only(fields, (name, value) => {
    const others = replaceable.filter((form) => name in form) as Partial<Fields>[]
    return [before, ...others].some((form) => !isEqual(value, form[name]))
  })

/** The form as the device keeps it until it is saved. Of something that is stored, it keeps what was changed. */
export function keptForm<Fields extends Kept>(form: EntryForm<Fields>, isStored: boolean): Fields {
  if (!isStored) return form.fields
  const changes = changesOf(form)
  const replaces = [only(form.before, (name) => name in changes), ...form.replaceable]
  return { ...form.fields, changed: Object.keys(changes), replaces }
}

/** Brings back what somebody has written. Of something that is stored, that is only what they had changed. */
export function restoredForm<Fields extends Kept>(start: Fields, kept: Fields, isStored: boolean): EntryForm<Fields> {
  const { changed, replaces: [before, ...replaceable] = [], ...written } = kept
  if (!isStored) {
    // A correction whose post is gone begins a new one. A photo that had stood there went with it.
    const left = only(written, (name) => name !== 'photo' || !changed || changed.includes(name))
    return { ...newForm(start), fields: { ...start, ...left } }
  }
  const own = only(written, (name) => !changed || changed.includes(String(name)))
  // Without a record, nobody knows what had stood there: it differs from everything that can stand there now.
  const unknown = Object.fromEntries(Object.keys(own).map((name) => [name, undefined]))
  const form = { fields: { ...start, ...own }, before: { ...start, ...unknown, ...before }, replaceable }
  return withLatest(form, start)
}

/** Shows what others have made of a stored entry meanwhile, wherever nobody has written here. Keywords are merged. */
export function withLatest<Fields extends Kept>(form: EntryForm<Fields>, latest: Partial<Fields>): EntryForm<Fields> {
  const { fields, before } = form
  const own = changesOf(form)
  const news = only(latest, (name, value) => !(name in own) || isEqual(fields[name], value))
  const next = {
    fields: { ...fields, ...news },
    before: { ...before, ...news },
    replaceable: form.replaceable.map((each) => only(each, (name) => !(name in news))),
  }
  if (!latest.tags || !fields.tags || 'tags' in news) return next
  const keywords = keywordChanges((before.tags ?? latest.tags).tagsArray, fields.tags.tagsArray)
  next.fields.tags = { ...fields.tags, tagsArray: withChanges(latest.tags.tagsArray, keywords) }
  next.before.tags = latest.tags
  return next
}
