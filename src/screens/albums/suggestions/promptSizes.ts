import { DeviceMetrics } from '@/components/tokens'

const { width, height } = DeviceMetrics.window

/** How high the sheet is, and what its cards move on. */
export const promptSheetSnapPoint = 0.82 * height
export const canvasPromptsHeight = 0.82 * promptSheetSnapPoint
export const canvasPromptsWidth = width

/** The box in which a small card lies. */
export const promptCardWidth = 0.2 * canvasPromptsHeight
export const promptCardHeight = promptCardWidth + 35
/** The side of its picture. The card on show is so many times larger. */
export const promptMediaSize = promptCardWidth - 50
export const activeScale = 2.5

export const initialValueOfSmallItemY = canvasPromptsHeight - promptCardHeight + 10
export const initialValueOfActiveItemY = (promptMediaSize * activeScale) / 2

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
