import { expect, test } from 'vitest'
import { withMore } from './withMore'

const idOf = (entry: { id: string }) => entry.id
const [a, b, c] = [{ id: 'a' }, { id: 'b' }, { id: 'c' }]

test('a page adds what is new, and one that brings nothing new leaves the list as it is', () => {
  const known = [a, b]
  expect(withMore(known, [{ ...b }, c], idOf)).toEqual([a, b, c])
  expect(withMore(known, [{ ...b }], idOf)).toBe(known) // else its end would ask for more, again and again
})
