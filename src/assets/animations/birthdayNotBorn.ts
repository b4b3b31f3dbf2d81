/*
 * Shows a bird that flies on the spot with a sleeping baby in a cloth, while two clouds drift past
 * in opposite directions and small shapes twinkle. Wings and body share the same beats, and the
 * bundle sits in the bird's group, so it rises and sinks with the bird while swinging at its own
 * slower pace.
 */
import { heart, star } from '../outlines'
import { amber, cream, ink, lavender, rose, white } from '../palette'
import { flyingBird } from './characters/bird'
import { babyHead } from './characters/child'
import { line } from './characters/face'
import { animation, ellipse, group, keys, linear, path } from './lottie'

/**
 * Nine beats, so that the last one repeats the first pose and the loop closes. The last gap is 14
 * frames instead of 15, to end on frame 120.
 */
const beats = [1, 16, 31, 46, 61, 76, 91, 106, 120] as const
/**
 * Odd beats take `down`, the same beats at which the body is at 150 instead of 160: the bird is
 * lifted as the wings go down.
 */
const beating = (up: number, down: number) =>
  keys(...beats.map((frame, index) => [frame, index % 2 ? down : up] as const))

/** The cloth swings below the bird that holds its knot. */
const bundle = group(
  { at: [0, 38], rotate: keys([1, -7], [31, 7], [61, -7], [91, 7], [120, -7]) },
  path('M-34 56L-4 0L4 0L34 56', line),
  babyHead({ at: [0, 44], scale: 0.58 }, { mood: 'asleep' }),
  path('M-34 52C-22 72 22 72 34 52C40 78 28 104 0 104C-28 104 -40 78 -34 52Z', { fill: white, ...line }),
  path('M30 62C32 82 22 100 2 102C16 96 24 82 23 66Z', { fill: '#A38FBA', opacity: 0.4 }),
  ...[
    [-18, 74],
    [0, 82],
    [16, 72],
    [-8, 94],
  ].map(([x = 0, y = 0]) => ellipse(4, { fill: '#A38FBA' }, { at: [x, y] })),
)

/**
 * Fades out before the end and in after the start, which hides the jump from `to` back to `from`.
 */
const cloud = (from: number, to: number, y: number, size: number) =>
  path(
    'M-22 0C-32 0 -32 -14 -21 -14C-20 -26 -2 -29 3 -19C12 -26 24 -18 20 -9C31 -10 32 0 23 0Z',
    { fill: white, stroke: '#A38FBA', width: 2.4 / size },
    {
      at: keys([1, [from, y]], [120, [to, y], linear]),
      scale: size,
      opacity: keys([1, 0], [16, 1], [104, 1], [120, 0]),
    },
  )

const twinkling = (start: number, at: readonly [number, number], fill: string, shape: string) =>
  path(
    shape,
    { fill, stroke: ink, width: 7 },
    {
      at,
      scale: keys([start, 0.28], [start + 20, 0.42], [start + 40, 0.28]),
      rotate: keys([start, -8], [start + 40, 8]),
    },
  )

/** The bird is on its way with a sleeping baby. Tiles and pages cut off the lowest fifth. */
export const BirthdayNotBornAnimation = animation(
  { width: 500, height: 500, from: 1, frames: 120 },
  ellipse([180, 160], { fill: lavender, opacity: 0.55 }, { at: [250, 214] }),
  ellipse([114, 106], { fill: cream, opacity: 0.5 }, { at: [262, 208] }),
  cloud(460, 60, 140, 2),
  cloud(60, 450, 350, 2.2),
  twinkling(4, [110, 210], amber, star),
  twinkling(40, [404, 176], rose, heart),
  twinkling(70, [138, 312], rose, heart),
  twinkling(22, [382, 314], amber, star),
  group(
    { at: keys(...beats.map((frame, index) => [frame, [250, index % 2 ? 150 : 160]] as const)), scale: 1.42 },
    bundle,
    flyingBird({}, { wings: beating(-12, 34), look: [0, 1.6] }),
  ),
)
