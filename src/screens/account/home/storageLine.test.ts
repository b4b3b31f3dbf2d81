/*
 * Checks `storageLine` at its edges: nothing stored, shares below one percent, the step from 80 to
 * 81, shares just short of full, and use beyond the limit.
 */
import { expect, test } from 'vitest'
import { storageLine } from './storageLine'

test.each([
  [0, 0, 0, '0.0'],
  [0, 200_000, 0.1, '200'],
  [0.75, 100, 0.8, '0.1'],
  [0.95, 100, 1, '0.1'],
  [799.2, 999, 80, '1.0'],
  [1207.5, 1500, 81, '2'],
  [987, 1000, 98, '1'],
  [999.9, 1000, 99, '1'],
  [1000, 1000, 100, '1'],
  [1200, 1000, 120, '1'],
])('%d of %d MB are %d%% of %s GB', (used, all, percentage, memory) => {
  expect(storageLine(used, all)).toEqual({
    percentage,
    memory,
    isFull: percentage >= 100,
    isNearlyFull: percentage >= 81,
  })
})
