import { petBody, petHead } from '../outlines'
import { cream, ink, lilac, white } from '../palette'
import { both, cheeks, eyes, laugh, line } from './characters/face'
import { animation, ellipse, group, keys, path, slowIn, slowOut } from './lottie'
import { twinkle } from './sparkles'

const fur = '#F2C894'
const dark = '#C98B5B'
const hops = [0, 39, 78] as const

/** Each hop: down, up, down, and a moment of rest. */
const hopping = <Value>(rest: Value, low: Value, high: Value) =>
  keys(
    ...hops.flatMap(
      (start) =>
        [
          [start, rest],
          [start + 6, low],
          [start + 16, high, slowOut],
          [start + 26, low, slowIn],
          [start + 32, rest],
        ] as const,
    ),
    [117, rest] as const,
  )

const wag = keys(...Array.from({ length: 14 }, (_, index) => [index * 9, index % 2 ? 16 : -14] as const))

export const hoppingDog = group(
  {
    at: hopping([250, 420], [250, 420], [250, 366]),
    around: [0, 92],
    scale: hopping<readonly [number, number]>([1.95, 1.95], [2.07, 1.8], [1.9, 2.02]),
  },
  group(
    { at: [28, 76], around: [28, 76], rotate: wag },
    path('M28 78C48 80 56 68 52 57', { stroke: ink, width: 14.6 }),
    path('M28 78C48 80 56 68 52 57', { stroke: dark, width: 9 }),
  ),
  path(petBody, { fill: fur, ...line }),
  path('M0 40C13 44 20 56 20 70C20 82 12 88 0 88C-12 88 -20 82 -20 70C-20 56 -13 44 0 40Z', {
    fill: white,
    opacity: 0.6,
  }),
  ...both((side) => ellipse([13, 9], { fill: fur, ...line }, { at: [22 * side, 84] })),
  path('M-10 58L-10 78M10 58L10 78', line),
  ...both((side) =>
    group(
      { scale: [side, 1] },
      group(
        { at: [32, -32], around: [32, -32], rotate: hopping(0, 8, -34) },
        path('M30 -34C48 -40 62 -24 60 -2C59 12 48 16 43 6C40 -8 36 -22 30 -34Z', { fill: dark, ...line }),
      ),
    ),
  ),
  path(petHead, { fill: fur }),
  ellipse([15, 17.5], { fill: '#E0A872' }, { at: [21.5, 2], rotate: -14 }),
  ellipse([20, 14], { fill: cream }, { at: [0, 20] }),
  path('M23 -34C38 -26 47 -12 49 3C51 27 30 39 4 40C28 35 40 24 40 3C40 -12 34 -25 23 -34Z', {
    fill: lilac,
    opacity: 0.18,
  }),
  cheeks(34, 21),
  path(petHead, line),
  group(
    { at: [0, 4] },
    eyes({ reach: 20, closed: 'laughing' }),
    path('M-5 8.6C-5 5.6 5 5.6 5 8.6C5 11 2 13 0 13C-2 13 -5 11 -5 8.6Z', { fill: ink }),
    laugh({ at: [0, 16] }),
  ),
)

export const hoppingShadow = ellipse(
  [100, 13],
  { fill: ink, opacity: 0.9 },
  { at: [250, 424], scale: hopping(1, 1.05, 0.72) },
)

/** A pet hops for joy among sparkles. */
export const BirthdayPetAnimation = animation(
  { width: 500, height: 500, frames: 118 },
  hoppingShadow,
  twinkle(0, [92, 150], 1.7),
  twinkle(7, [410, 120], 1.3, ink),
  twinkle(14, [440, 230], 1.9),
  twinkle(21, [58, 250], 1.2, ink),
  twinkle(28, [140, 84], 1.3),
  twinkle(35, [372, 62], 1.7),
  twinkle(43, [84, 346], 1.6),
  twinkle(51, [428, 330], 1.3, ink),
  twinkle(59, [120, 190], 1.2, ink),
  twinkle(67, [398, 176], 1.8),
  twinkle(76, [66, 110], 1.5),
  hoppingDog,
)
