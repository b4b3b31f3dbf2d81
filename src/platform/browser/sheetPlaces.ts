import type { SheetHeight } from '../sheets/SheetSurface'

/** The place of a sheet below the edge of the screen. The others are those of its heights. */
export const away = -1

/** How many points of the sheet are seen at one of its places. */
export function seenAt(sheet: HTMLElement, heights: SheetHeight[], place: number) {
  const height = heights[place]
  if (height === undefined) return 0
  if (height === 'content') return sheet.offsetHeight
  const points = typeof height === 'number' ? height : (Number.parseFloat(height) / 100) * spaceOf(sheet)
  return Math.min(points, sheet.offsetHeight)
}

/** How many are seen now, wherever it is on its way. */
export const seenNow = (sheet: HTMLElement) => -new DOMMatrix(getComputedStyle(sheet).transform).m42

export const spaceOf = (sheet: HTMLElement) => sheet.parentElement?.clientHeight ?? 0

interface Place {
  place: number
  seen: number
}

/** Points a millisecond. */
const flick = 0.4

/**
 * Where a sheet goes when it is let go: after a flick to the next place in that direction, else to the nearest. A third
 * of the way is enough to leave the place it came from.
 */
export function placeAfterPull(places: Place[], from: number, seen: number, speed: number) {
  const ahead = places.filter((other) => (speed > 0 ? other.seen < seen : other.seen > seen))
  const isFlicked = Math.abs(speed) > flick && ahead.length > 0
  const distance = (other: Place) => Math.abs(other.seen - seen) * (other.place === from && !isFlicked ? 2 : 1)
  const [nearest] = (isFlicked ? ahead : places).toSorted((one, other) => distance(one) - distance(other))
  return nearest?.place ?? from
}
