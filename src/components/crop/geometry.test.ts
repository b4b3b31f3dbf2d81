/*
 * Checks which part of a photo is cut out after zooming and moving, and how far it may be zoomed.
 */
import { expect, test } from 'vitest'
import { crop, getImageStyles, getMaxImageScale } from './geometry'

const radius = 160
/**
 * As wide as the circle's diameter, 2 * 160.
 */
const frame = { width: 320, height: 320 }

/** Where the 300 pixels wide result begins in a picture of that scale. */
function cornerOf(photo: { width: number; height: number }, scale: number, x = 0, y = 0) {
  const part = crop({ layout: getImageStyles(photo, radius), frame, scale, position: { x, y } })
  return [(300 * part.x) / part.width, (300 * part.y) / part.height].map(Math.round)
}

const wide = { width: 4000, height: 3000 }
const tall = { width: 3000, height: 4000 }
const square = { width: 900, height: 900 }

// First row: the layout is 426.67 by 320, at scale 1.2 it is 512 by 384. The frame takes 0.625 of
// the width and starts at 0.1875, so 300 * 0.1875 / 0.625 gives 90.
test.each([
  ['the middle of a wide photo', cornerOf(wide, 1.2), [90, 30]],
  ['the middle of a tall one', cornerOf(tall, 1.2), [30, 90]],
  ['moved fully right and down', cornerOf(wide, 1.2, 96, 32), [0, 0]],
  ['moved fully left and up', cornerOf(wide, 1.2, -96, -32), [180, 60]],
  ['released beyond its edge', cornerOf(wide, 1.2, 400, -400), [0, 60]],
  ['a whole square', cornerOf(square, 1), [0, 0]],
])('%s', (_, corner, expected) => expect(corner).toEqual(expected))

test('a photo grows until its pixels show', () => {
  // The longer side, 4000, over the shorter drawn one, 320, is 12.5, and 1.5 times that is 18.75.
  expect(1.5 * getMaxImageScale(getImageStyles(wide, radius), wide)).toBe(18.75)
})
