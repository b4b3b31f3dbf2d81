/**
 * Writes animations in the Lottie format as one writes an SVG: shapes and groups, painted first to last, with
 * `keys` wherever a value moves. Times are frames, scales and opacities 1 at rest, angles degrees.
 */

export type Point = readonly [x: number, y: number]
/** The control points of a cubic curve from (0, 0) to (1, 1), as in CSS. */
type Ease = readonly [x1: number, y1: number, x2: number, y2: number]

export const linear: Ease = [0.3, 0.3, 0.7, 0.7]
export const slowIn: Ease = [0.5, 0, 0.9, 0.6]
export const slowOut: Ease = [0.15, 0.6, 0.4, 1]
const slowInOut: Ease = [0.42, 0, 0.58, 1]
/** Goes too far and comes back. */
export const overshoot: Ease = [0.3, 1.7, 0.6, 1]

type Key<Value> = readonly [frame: number, value: Value, ease?: Ease]

export interface Keys<Value> {
  readonly frames: readonly Key<Value>[]
}

/** The values at certain frames; each may say how it is reached from the one before. */
export const keys = <const Frames extends readonly Key<unknown>[]>(...frames: Frames): Keys<Frames[number][1]> => ({
  frames,
})

export type Moving<Value> = Value | Keys<Value>

const moves = <Value>(value: Moving<Value>): value is Keys<Value> =>
  typeof value === 'object' && value !== null && 'frames' in value

function property<Value>(value: Moving<Value>, write: (value: Value) => unknown = (plain) => plain) {
  if (!moves(value)) return { a: 0, k: write(value) }
  return {
    a: 1,
    k: value.frames.map(([t, from], index) => {
      const next = value.frames[index + 1]
      const written = write(from)
      const s = Array.isArray(written) ? written : [written]
      if (!next) return { t, s }
      const [x1, y1, x2, y2] = next[2] ?? slowInOut
      return { t, s, o: { x: x1, y: y1 }, i: { x: x2, y: y2 } }
    }),
  }
}

const percent = (value: number) => value * 100

export interface Transform {
  at?: Moving<Point>
  scale?: Moving<number | Point>
  rotate?: Moving<number>
  opacity?: Moving<number>
  /** The point that stays in place while it turns and grows, and that `at` places. */
  around?: Point
}

const transform = ({ at = [0, 0], scale = 1, rotate = 0, opacity = 1, around = [0, 0] }: Transform) => ({
  a: property(around),
  p: property(at),
  s: property(scale, (value) => (typeof value === 'number' ? [value, value] : value).map(percent)),
  r: property(rotate),
  o: property(opacity, percent),
})

interface Paint {
  fill?: Moving<string>
  stroke?: Moving<string>
  /** Of the stroke. */
  width?: number
  opacity?: Moving<number>
  /** The drawn part of the outline, from 0 to 1. */
  drawn?: readonly [from: Moving<number>, to: Moving<number>]
}

const color = (value: Moving<string>) =>
  property(value, (hex) => [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16) / 255))

/** Shapes with their paint. */
function painted(shapes: object[], { fill, stroke, width = 3, opacity = 1, drawn }: Paint, place: Transform = {}) {
  const o = property(opacity, percent)
  return {
    ty: 'gr',
    it: [
      ...shapes,
      ...(drawn
        ? [{ ty: 'tm', s: property(drawn[0], percent), e: property(drawn[1], percent), o: property(0), m: 1 }]
        : []),
      ...(stroke ? [{ ty: 'st', c: color(stroke), o, w: property(width), lc: 2, lj: 2 }] : []),
      ...(fill ? [{ ty: 'fl', c: color(fill), o, r: 1 }] : []),
      { ty: 'tr', ...transform(place) },
    ],
  }
}

/** An SVG path of absolute M, L, C and Z commands. */
export const path = (d: string, paint: Paint, place?: Transform) =>
  painted(
    contours(d).map((contour) => ({ ty: 'sh', ks: property(contour) })),
    paint,
    place,
  )

export const ellipse = (radius: number | Point, paint: Paint, place?: Transform) => {
  const [x, y] = typeof radius === 'number' ? [radius, radius] : radius
  return painted([{ ty: 'el', p: property([0, 0]), s: property([x * 2, y * 2]) }], paint, place)
}

export const rectangle = ([width, height]: Point, radius: number, paint: Paint, place?: Transform) =>
  painted([{ ty: 'rc', p: property([0, 0]), s: property([width, height]), r: property(radius) }], paint, place)

export const group = (place: Transform, ...shapes: object[]) => ({
  ty: 'gr',
  it: [...shapes.reverse(), { ty: 'tr', ...transform(place) }],
})

interface Contour {
  c: boolean
  v: Point[]
  i: Point[]
  o: Point[]
}

function contours(d: string) {
  if (/[^MLCZ\d\s.-]/.test(d)) throw new Error(`Only absolute M, L, C and Z can be animated: ${d}`)
  const found: Contour[] = []
  for (const [, command = '', numbers = ''] of d.matchAll(/([MLCZ])([^MLCZ]*)/g)) {
    const n = (numbers.match(/-?[\d.]+/g) ?? []).map(Number)
    if (command === 'M') found.push({ c: false, v: [], i: [], o: [] })
    const { v, i, o } = found.at(-1) as Contour
    if (command === 'Z') {
      close(found.at(-1) as Contour)
      continue
    }
    const step = command === 'C' ? 6 : 2
    for (let at = 0; at < n.length; at += step) {
      const [x1 = 0, y1 = 0, x2 = 0, y2 = 0, x = x1, y = y1] = n.slice(at, at + step)
      const last = v.at(-1)
      if (last && step === 6) o[o.length - 1] = [x1 - last[0], y1 - last[1]]
      v.push([x, y])
      i.push(step === 6 ? [x2 - x, y2 - y] : [0, 0])
      o.push([0, 0])
    }
  }
  return found
}

/** A path that ends where it began has one corner there, not two. */
function close(contour: Contour) {
  contour.c = true
  const { v, i, o } = contour
  const [first, last] = [v[0], v.at(-1)]
  if (v.length < 2 || first?.[0] !== last?.[0] || first?.[1] !== last?.[1]) return
  i[0] = i.at(-1) as Point
  v.pop()
  i.pop()
  o.pop()
}

interface Size {
  width: number
  height: number
  /** The last frame, and the first one unless it is 0. */
  frames: number
  from?: number
  rate?: number
}

/** An animation of one drawing. */
export const animation = ({ width, height, frames, from = 0, rate = 30 }: Size, ...shapes: object[]) => ({
  v: '4.8.0',
  fr: rate,
  ip: from,
  op: frames,
  w: width,
  h: height,
  ddd: 0,
  assets: [],
  layers: [
    {
      ty: 4,
      ind: 1,
      nm: 'drawing',
      ip: from,
      op: frames,
      st: 0,
      sr: 1,
      bm: 0,
      ks: transform({}),
      shapes: shapes.reverse(),
    },
  ],
})
