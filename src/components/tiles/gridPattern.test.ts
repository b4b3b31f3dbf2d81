/*
 * Checks that the places of a group add up in width and height, and that a scroll offset leads
 * back to the post it was made from.
 */
import { expect, test } from 'vitest'
import { getIndexFromOffset, getScrollingOffset, gridPattern, gridPatternSizes } from './gridPattern'

test('the rows of a group fill the screen from side to side, and its height', () => {
  const width = (...places: number[]) => places.reduce((sum, at) => sum + (gridPattern[at]?.container.width ?? 0), 0)
  const height = (...places: number[]) => places.reduce((sum, at) => sum + (gridPattern[at]?.container.height ?? 0), 0)
  for (const row of [
    [1, 2, 3],
    [4, 5],
    [4, 6],
    [7, 8, 9],
  ])
    expect(width(...row)).toBeCloseTo(width(0))
  for (const [items, column] of [
    [1, [0]],
    [4, [0, 3]],
    [7, [0, 3, 5, 6]],
    [10, [0, 3, 5, 6, 9]],
  ] as const) {
    expect(gridPatternSizes[items - 1]).toBeCloseTo(height(...column))
  }
})

test('thousands of groups down, a post is still found where it is scrolled to', () => {
  // These are all first places of a row, which alone survive the round trip: 2 would come back as
  // 1.
  for (const index of [0, 1, 4, 7, 10, 9_990, 9_997]) {
    // The added 1 steps past the row's top edge, which getIndexFromOffset still counts to the row
    // before.
    const { contentIndex, postIndex } = getIndexFromOffset(getScrollingOffset(index) + 1)
    expect(10 * contentIndex + postIndex).toBe(index)
  }
})
