import type { ViewStyle } from 'react-native'
import { btnDisabled, DeviceMetrics } from '../tokens'

/** What a tile knows of the place it is drawn in. */
export interface GridItemStyle {
  container: { width: number; height: number; backgroundColor: string }
  /** The size of its texts, which the tiles take or scale. */
  text: { fontSize: number; lineHeight: number }
  textTopMargin: number
  /** Only in small places: takes away what there is no room for. */
  hiddenElement?: ViewStyle
}

const { width } = DeviceMetrics.screen
const third = width / 3

const full = { text: { fontSize: 24, lineHeight: 36 }, textTopMargin: 30 }
const large = { text: { fontSize: 16, lineHeight: 24 }, textTopMargin: 25 }
const small = {
  text: { fontSize: 12, lineHeight: 18 },
  textTopMargin: 9,
  hiddenElement: { display: 'none' },
} satisfies Partial<GridItemStyle>

const place = (width: number, height: number, size: Omit<GridItemStyle, 'container'>): GridItemStyle => ({
  container: { width, height, backgroundColor: btnDisabled },
  ...size,
})

const rowOfThree = [
  place(third, third - 1, small),
  place(third - 1, third - 1, small),
  place(third + 1, third - 1, small),
] as const

/**
 * The ten places of a group of posts: one as wide as the screen, a row of three, a large one beside two small ones, and
 * another row of three.
 */
export const gridPattern = [
  place(width, width - 1, full),
  ...rowOfThree,
  place(2 * third - 1, 2 * third, large),
  place(third + 1, third, small),
  place(third + 1, third, small),
  ...rowOfThree,
] as const satisfies GridItemStyle[]

/** Where each row of a group begins, and where the group ends. */
const rows = [0, width - 1, width + third - 2, width + 3 * third - 2, width + 4 * third - 3] as const
const groupHeight = rows[4]

/** The height of a group with so many posts, less one. The list, the groups and the scrolling all go by it. */
export const gridPatternSizes = [1, 2, 2, 2, 3, 3, 3, 4, 4, 4].map((count) => rows[count] as number)

const tops = [rows[0], rows[1], rows[1], rows[1], rows[2], rows[2], rows[2] + third, rows[3], rows[3], rows[3]]

/** How far down the feed an item lies, counted from the first one. */
export const getScrollingOffset = (index: number) => Math.floor(index / 10) * groupHeight + (tops[index % 10] as number)

/** Which group lies there, and the first place of the row. */
export function getIndexFromOffset(offset: number) {
  const contentIndex = Math.floor(offset / groupHeight)
  const within = offset - contentIndex * groupHeight
  const postIndex = within <= rows[1] ? 0 : within <= rows[2] ? 1 : within <= rows[3] ? 4 : 7
  return { contentIndex, postIndex }
}
