/*
 * Checks how typed or pasted text turns into keywords, and what happens at a limit of eight. The
 * functions are pure, so each case compares a returned state with the expected one.
 */
import { expect, test } from 'vitest'
import { addTags, endTag, typeTag } from './tagState'

const eight = ['1', '2', '3', '4', '5', '6', '7', '8']

// The last two columns are the keywords and the text left in the field, which is empty unless
// given. Undefined keywords mean that the text is refused altogether.
test.each<[string, string[], string, string[] | undefined, string?]>([
  ['a word is typed', ['beach'], 'sun', ['beach'], 'sun'],
  ['a space ends it', ['beach'], 'sun ', ['beach', 'sun']],
  ['a space comes alone', ['beach'], ' ', ['beach']],
  ['words are pasted', [], 'first day out', ['first', 'day', 'out']],
  ['a keyword comes again', ['sun'], 'sun ', ['sun']],
  ['it differs in a capital', ['sun'], 'Sun ', ['sun', 'Sun']],
  ['more is pasted than there is room for', eight.slice(0, 7), 'sun sea ', [...eight.slice(0, 7), 'sun'], 'sea'],
  ['there is no room', eight, 's', undefined],
])('when %s', (_, tagsArray, text, keywords, left = '') => {
  const next = typeTag({ tag: '', tagsArray }, text, ' ', 8)
  // For undefined keywords, the `&&` makes the expected value undefined as well, instead of a
  // state.
  expect(next).toEqual(keywords && { tag: left, tagsArray: keywords })
})

test('a word without room is neither lost nor a ninth keyword, and can be taken back', () => {
  const full = addTags({ tag: '', tagsArray: [] }, eight)
  // Puts a word beside eight keywords directly, as `typeTag` would refuse to let it grow there.
  // Shortening it to "su" must still work.
  const typed = { ...full, tag: 'sun' }
  expect(endTag(typed, 8)).toEqual(typed)
  expect(typeTag(typed, 'su', ' ', 8)).toEqual({ ...full, tag: 'su' })
})
