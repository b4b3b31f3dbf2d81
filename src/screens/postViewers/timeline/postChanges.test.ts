import { expect, test, vi } from 'vitest'
import { onAnotherDay } from './postChanges'

test('a post on another day keeps its time of day, and never lies in the future', () => {
  vi.useFakeTimers({ now: new Date(2026, 5, 10, 12) })
  const taken = new Date(2026, 3, 2, 18, 30, 5).toISOString()
  expect(onAnotherDay(taken, new Date(2026, 4, 1))).toBe(new Date(2026, 4, 1, 18, 30, 5).toISOString())
  expect(onAnotherDay(taken, new Date(2026, 5, 10))).toBe(new Date(2026, 5, 10, 12).toISOString())
  vi.useRealTimers()
})
