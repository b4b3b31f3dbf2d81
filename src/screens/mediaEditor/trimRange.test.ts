/*
 * Checks that either end, dragged beyond sixty seconds, takes the other along within a video of
 * 400.
 */
import { expect, test } from 'vitest'
import { dragRange } from './trimRange'

test('the minute that may stay of a long video can be moved by either of its ends', () => {
  expect(dragRange({ start: 0, end: 60 }, 'end', 100, 400, 60)).toEqual({ start: 100, end: 160 })
  expect(dragRange({ start: 100, end: 160 }, 'start', -40, 400, 60)).toEqual({ start: 60, end: 120 })
})
