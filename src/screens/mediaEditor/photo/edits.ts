import type { Size } from '@/components/crop/geometry'
import type { SkImage } from '@/platform/media/skia'
import type { Adjustment, FilterName } from './colours'

export interface Point {
  x: number
  y: number
}

/** What lies on the photo. All places and lengths are pixels of the photo as it was opened. */
export type Layer = Stroke | Sticker | Writing

export interface Stroke {
  kind: 'stroke'
  id: string
  color: string
  width: number
  points: readonly Point[]
}

/** Something with a middle, which can be moved, turned and made larger. */
interface Placed extends Point {
  id: string
  picture: SkImage
  width: number
  /** Clockwise, in radians. */
  angle: number
}

export interface Sticker extends Placed {
  kind: 'sticker'
}

export interface Writing extends Placed {
  kind: 'text'
  text: string
  color: string
}

export type PlacedLayer = Sticker | Writing

interface Part extends Point {
  width: number
  height: number
}

/** Width by height of what stays. */
export const shapes = { '1:1': 1, '4:5': 4 / 5, '5:4': 5 / 4, '16:9': 16 / 9 }
export type Shape = keyof typeof shapes

export interface Edits {
  /** Quarter turns to the left. */
  turns: number
  /** What stays, in shares of the turned photo. */
  part: Part
  /** The one that was chosen for that part; otherwise it has the photo's own. */
  shape?: Shape
  /** Each from -1 to 1. */
  adjustments: Partial<Record<Adjustment, number>>
  filter?: FilterName
  layers: readonly Layer[]
}

export const unedited: Edits = {
  turns: 0,
  part: { x: 0, y: 0, width: 1, height: 1 },
  adjustments: {},
  layers: [],
}

export const heightOf = ({ picture, width }: PlacedLayer) => (width * picture.height()) / picture.width()

export const isPlaced = (layer: Layer): layer is PlacedLayer => layer.kind !== 'stroke'

export const isSamePart = (a: Part, b: Part) =>
  [a.x - b.x, a.y - b.y, a.width - b.width, a.height - b.height].every((difference) => Math.abs(difference) < 0.001)

/** Whether the photo looks different now. */
export const isEdited = ({ turns, part, adjustments, filter, layers }: Edits) =>
  turns % 4 !== 0 ||
  !isSamePart(part, unedited.part) ||
  Object.values(adjustments).some((by) => by !== 0) ||
  !!filter ||
  layers.length > 0

const turnedSize = ({ width, height }: Size, turns: number): Size =>
  turns % 2 ? { width: height, height: width } : { width, height }

/** The part that stays, in whole pixels of the turned photo. */
export function frameOf({ turns, part }: Edits, photo: Size) {
  const turned = turnedSize(photo, turns)
  const [x, width] = stretch(part.x, part.width, turned.width)
  const [y, height] = stretch(part.y, part.height, turned.height)
  return { x, y, width, height }
}

/** Whole pixels, at least one, and none of them beyond the photo. */
function stretch(from: number, share: number, all: number) {
  const start = Math.min(Math.round(from * all), all - 1)
  return [start, Math.max(1, Math.min(Math.round(share * all), all - start))] as const
}

/** Where a point of the edited photo lies in the photo as it was opened. */
export function toPhoto(edits: Edits, photo: Size, point: Point): Point {
  const frame = frameOf(edits, photo)
  const [x, y] = [point.x + frame.x, point.y + frame.y]
  const { width, height } = photo
  const places = [
    { x, y },
    { x: width - y, y: x },
    { x: width - x, y: height - y },
    { x: y, y: height - x },
  ]
  return places[edits.turns % 4] as Point
}

/** The way back. */
export function fromPhoto(edits: Edits, photo: Size, { x, y }: Point): Point {
  const frame = frameOf(edits, photo)
  const { width, height } = photo
  const places = [
    { x, y },
    { x: y, y: width - x },
    { x: width - x, y: height - y },
    { x: height - y, y: x },
  ]
  const turned = places[edits.turns % 4] as Point
  return { x: turned.x - frame.x, y: turned.y - frame.y }
}

/** The angle at which something in the photo stands upright for whoever looks at it. */
export const upright = ({ turns }: Edits) => ((turns % 4) * Math.PI) / 2

/** What is in the middle for whoever looks at it. */
export function middleOf(edits: Edits, photo: Size): Point {
  const { width, height } = frameOf(edits, photo)
  return toPhoto(edits, photo, { x: width / 2, y: height / 2 })
}
