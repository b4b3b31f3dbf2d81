import { DeviceMetrics } from '@/components/tokens'

const { width, height: windowHeight } = DeviceMetrics.window

/** In a lower window the sheet is as high as in this one, if there is room, and its content scrolls. */
const leastHeight = 553
export const isLowWindow = windowHeight < leastHeight
const height = Math.max(windowHeight, leastHeight)

/** How high the sheet is, and what its cards move on. */
export const promptSheetSnapPoint = Math.min(0.82 * height, windowHeight)
export const canvasPromptsHeight = 0.82 * 0.82 * height
export const canvasPromptsWidth = width

/** The box in which a small card lies. */
export const promptCardWidth = 0.2 * canvasPromptsHeight
export const promptCardHeight = promptCardWidth + 35
/** The side of its picture. The card on show is so many times larger. */
export const promptMediaSize = promptCardWidth - 50
export const activeScale = 2.5

export const initialValueOfSmallItemY = canvasPromptsHeight - promptCardHeight + 10
export const initialValueOfActiveItemY = (promptMediaSize * activeScale) / 2

/** The name of the card on show is under its picture, from the top of that picture's own place. */
export const activeNameTop = (promptMediaSize * (activeScale + 1)) / 2 + 4
export const activeNameLine = 24
/** The button leaves room for two lines of a name. */
export const promptButtonTop = Math.max(
  4 * promptMediaSize,
  initialValueOfActiveItemY + activeNameTop + 2 * activeNameLine + 6,
)

/** Around each box. */
export const boxMargin = 4

/** Where the pictures lie: first that of the card on show, then each above the middle of its box, in one centred row. */
export function pictureLefts(cards: number, { screen = width, box = promptCardWidth } = {}) {
  const picture = box - 50
  const pitch = box + 2 * boxMargin
  const small = cards - 1
  const middles = Array.from({ length: Math.max(0, small) }, (_, i) => screen / 2 + (i - (small - 1) / 2) * pitch)
  return [screen / 2, ...middles].map((middle) => middle - picture / 2)
}
