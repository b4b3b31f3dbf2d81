/*
 * Checks how a touch turns into a share of a recording, and how lengths are written.
 */
import { expect, test } from 'vitest'
import { convertMsToMinutesSeconds, counterText } from '@/formats/duration'
import { touchedFraction } from './seeking'

// Second row: 30 of 300 is a tenth of the box, so 4,000 of 40,000, which is 0.4 of 10,000.
test.each([
  ['the middle of a stored note', 150, 8000, 8000, 0.5],
  ['a new one that takes a quarter of what is allowed', 30, 40_000, 10_000, 0.4],
  ['past its end', 200, 40_000, 10_000, 1],
  ['a note of unknown length', 150, 0, 0, 0],
])('a touch finds its moment in %s', (_, x, scale, duration, fraction) => {
  expect(touchedFraction(x, 300, scale, duration)).toBeCloseTo(fraction)
})

test('lengths are written with their minutes', () => {
  expect([0, 9_500, 59_500, 3_600_000].map(convertMsToMinutesSeconds)).toEqual(['0:00', '0:10', '1:00', '60:00'])
  // The counter cuts 9,900 down to 9 seconds, where the other format rounds 9,500 up to 10.
  expect([0, 9_900, 75_000].map(counterText)).toEqual(['00:00', '00:09', '01:15'])
})
