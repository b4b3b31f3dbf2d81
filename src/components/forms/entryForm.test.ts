/*
 * Checks what becomes of a kept form when the stored entry has changed meanwhile. Mostly, write
 * takes a form through keeping and restoring, and others then tells which stored fields somebody
 * else has written since. An empty object means that the correction may be saved over what is
 * there.
 */
import { expect, test } from 'vitest'
import { emptyStory } from '@/../test/emptyStory.ts'
import type { UnsavedEntries } from '@/store'
import { changedElsewhere } from '@/workflows/othersChanges'
import { changesOf, keptForm, newForm, restoredForm, withLatest } from './entryForm'

type Story = UnsavedEntries['journal']
const story: Story = {
  ...{ ...emptyStory, caption: 'Moon', content: 'She pointed at the lamp.' },
  tags: { tag: '', tagsArray: ['moon'] },
}

/** Somebody writes, the app is killed, and the editor opens again with what is stored by then. */
function write(changes: Partial<Story>, stored: Partial<Story> = {}) {
  // The trip through JSON leaves only what can be stored as text, as after a restart.
  const kept = keptForm({ ...newForm(story), fields: { ...story, ...changes } }, true)
  return restoredForm({ ...story, ...stored }, JSON.parse(JSON.stringify(kept)), true)
}
const others = (form: ReturnType<typeof write>, stored: Partial<Story>) =>
  changedElsewhere({ ...story, ...stored }, changesOf(form), [form.before, ...form.replaceable])

test('a correction goes over what had been read before it, and over nothing that was written since', () => {
  const content = 'She pointed at the la'
  const his = { content: 'It was the moon after all.' }
  expect(others(write({ content }), {})).toEqual({})
  expect(others(write({ content }), { content: `${story.content} ` })).toEqual({})
  expect(others(write({ content }, his), his)).toEqual(his)
  // Only the caption was changed here, so restoring takes his content into both fields and before,
  // and nothing collides.
  expect(others(write({ caption: 'The moon' }, his), his)).toEqual({})
  expect(others(write({ content: his.content }, his), his)).toEqual({})
  expect(write({ caption: 'The moon' }, his).fields).toMatchObject({ caption: 'The moon', ...his })
})

test('it also goes over what was sent of it without an answer', () => {
  const sent = { content: 'She pointed at the moon.' }
  const form = { ...write({ content: 'She pointed at the moon. Twice!' }), replaceable: [sent] }
  expect(others(form, sent)).toEqual({})
  expect(others(form, { content: 'Gone.' })).toEqual({ content: 'Gone.' })

  // The old text is back, yet it differs from what was sent, so it still counts as a change and
  // must be saved again.
  const takenBack = { ...form, fields: story }
  expect(changesOf(withLatest(takenBack, sent))).toEqual({ content: story.content })
  expect(changesOf(withLatest({ ...form, fields: { ...story, ...sent } }, sent))).toEqual({})
})

test('where an earlier version has not kept what had stood there, anything else counts as written since', () => {
  // Here changed is given without replaces, so before holds undefined for the content.
  const form = restoredForm(story, { ...story, content: 'Half a', changed: ['content'] }, true)
  expect(others(form, {})).toEqual({ content: story.content })
})

test('keywords are merged', () => {
  // Against the stored "moon", this removes "moon" and adds "lamp". Applied to "moon" and "night",
  // that leaves "night" and "lamp", and the half-typed "la" stays.
  const form = write({ tags: { tag: 'la', tagsArray: ['lamp'] } })
  const latest = withLatest(form, { tags: { tag: '', tagsArray: ['moon', 'night'] } })
  expect(latest.fields.tags).toEqual({ tag: 'la', tagsArray: ['night', 'lamp'] })
})
