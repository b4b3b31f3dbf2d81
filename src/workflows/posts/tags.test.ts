/*
 * Checks that one person's keyword changes, kept as additions and removals, can be applied to a
 * list that others have changed.
 */
import { expect, test } from 'vitest'
import { keywordChanges, withChanges } from './tags'

test('keywords keep what two people change about them at the same time', () => {
  const mine = keywordChanges(['moon', 'lamp'], ['moon', 'sun'])
  expect(withChanges(['moon', 'lamp', 'sea'], mine)).toEqual(['moon', 'sea', 'sun'])
  expect(withChanges(['sun'], mine)).toEqual(['sun'])
})
