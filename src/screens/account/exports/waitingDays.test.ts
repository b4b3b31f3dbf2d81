/*
 * Checks the countdown at its edges, including a clock that runs behind.
 */
import { expect, test } from 'vitest'
import { waitingDays } from './waitingDays'

const requested = '2026-10-20T12:00:00Z'
const hour = 3_600_000
/**
 * Truncation goes towards zero: 719 hours are 29 days, leaving 1, and -36 hours are -1, leaving
 * 31.
 */
const later = (hours: number) => Date.parse(requested) + hours * hour

test.each([
  ['never', null, 0, 0],
  ['a moment ago', requested, 0, 30],
  ['29 days and 23 hours ago', requested, 29 * 24 + 23, 1],
  ['30 days ago', requested, 30 * 24, 0],
  ['a year ago', requested, 365 * 24, 0],
  ['a day and a half from now, by a slow clock', requested, -36, 31],
])('asked for %s', (_, at, hours, days) => {
  expect(waitingDays(at, later(hours))).toBe(days)
})
