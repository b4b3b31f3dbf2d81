/*
 * Runs moveInOrder over the keys a to d, with at most one of them fixed.
 */
import { expect, test } from 'vitest'
import { moveInOrder } from './moveInOrder'

// Past a fixed b, a goes to place 3: the movable a, c, d become c, d, a and fill the places around
// b, giving cbda.
test.each([
  { what: 'forwards', from: 0, to: 2, after: 'bcad' },
  { what: 'backwards', from: 3, to: 1, after: 'adbc' },
  { what: 'past a fixed one', from: 0, to: 3, fixed: 'b', after: 'cbda' },
  { what: 'back past a fixed one', from: 3, to: 0, fixed: 'b', after: 'dbac' },
  { what: 'onto a fixed one', from: 2, to: 0, fixed: 'a', after: 'abcd' },
  { what: 'a fixed one itself', from: 0, to: 2, fixed: 'a', after: 'abcd' },
  { what: 'beyond the end', from: 0, to: 4, after: 'abcd' },
])('an item moves $what', ({ from, to, fixed = '', after }) => {
  expect(moveInOrder([...'abcd'], from, to, [...fixed]).join('')).toBe(after)
})
