/*
 * Draws a paw with a face that hops three times among sparkles, over a shadow. Paw, toes and
 * shadow take their keyframes from `hopping`, so they stay in step when the timing changes. The
 * paw is scaled around the foot of its pad, so that it squashes against the ground and not around
 * its middle.
 */
import { ink, lilac } from '../palette'
import { both, cheeks, eyes, laugh, line } from './characters/face'
import { animation, ellipse, group, keys, type Point, path, slowIn, slowOut } from './lottie'
import { twinkle } from './sparkles'

const fur = '#F2C894'
/**
 * Used twice in the paw, first as a fill and last as an outline, so that shade and cheeks lie
 * between the two.
 */
const pad = 'M0 0C30 0 56 28 56 56C56 78 40 92 0 92C-40 92 -56 78 -56 56C-56 28 -30 0 0 0Z'
/**
 * A hop takes 32 frames, so starts must lie further apart than that. The last one ends at 110 and
 * rests until 117.
 */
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

/**
 * `side` mirrors both place and angle. In the air the toes spread to 1.6 times their angle, 24 to
 * 38.4 degrees.
 */
const toe = (side: 1 | -1, at: Point, angle: number) =>
  ellipse(
    [15, 19],
    { fill: fur, ...line },
    { at: [side * at[0], at[1]], rotate: hopping(side * angle, 0, 1.6 * side * angle) },
  )

/** A paw with a face: it suits every pet. */
export const hoppingPaw = group(
  {
    at: hopping([250, 420], [250, 420], [250, 374]),
    around: [0, 92],
    scale: hopping<readonly [number, number]>([1.75, 1.75], [1.86, 1.62], [1.7, 1.82]),
  },
  ...both((side) => toe(side, [52, 4], 24)),
  ...both((side) => toe(side, [20, -24], 8)),
  path(pad, { fill: fur }),
  path('M22 6C38 14 52 30 54 50C56 74 40 90 14 88C36 82 46 68 44 50C42 30 34 16 22 6Z', { fill: lilac, opacity: 0.18 }),
  cheeks(33, 56),
  path(pad, line),
  group({ at: [0, 40] }, eyes({ reach: 20, closed: 'laughing' }), laugh({ at: [0, 12] })),
)

/**
 * Shrinks to 0.72 at the very frame at which the paw is highest.
 */
export const hoppingShadow = ellipse(
  [100, 13],
  { fill: ink, opacity: 0.9 },
  { at: [250, 424], scale: hopping(1, 1.05, 0.72) },
)

/** A paw hops for joy among sparkles. */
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
  hoppingPaw,
)
