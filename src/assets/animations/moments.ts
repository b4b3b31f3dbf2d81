/*
 * Fills a sheet of six cards, each with a small looping panda scene. The scenes are lists of
 * shapes around their own middle, and a card sets its scene on a coloured tile and adds a hop and
 * a ticked heart. All share one timeline: scenes run through the whole loop, while the cards' hops
 * follow one another. Positions and scenes are matched by index, so the two lists must keep the
 * same order and length.
 */
import { heart } from '../outlines'
import { amber, cream, ink, lavender, leaf, lilac, peach, rose, sky, white } from '../palette'
import { laugh, line } from './characters/face'
import { pandaHead, paw } from './characters/panda'
import { animation, ellipse, group, keys, linear, overshoot, path, rectangle, slowOut } from './lottie'

/**
 * Three walking cycles of 31 frames fit in exactly. Motions that end at this frame return to their
 * first value there, so the loop does not jump.
 */
const frames = 93

/** The middles of the cards, in the order of their moments. */
export const places = [133, 357, 581].flatMap((y) => [[89, y] as const, [251, y] as const])

/** Rises, sways and bursts, again and again; `start` shifts it against the others. */
function bubble(start: number, [x, y]: readonly [number, number], radius: number) {
  // A bubble lives 40 frames and bursts in the last three. Its start must not exceed 53, or the
  // loop would cut the burst short; the latest one here starts at 52 and ends at 92.
  const end = start + 40
  return group(
    {
      at: keys([start, [x, y]], [start + 20, [x + 7, y - 26], linear], [end, [x - 2, y - 52], linear]),
      scale: keys([start, 0], [start + 8, 1, overshoot], [end - 3, 1], [end, 1.3, linear]),
      opacity: keys([end - 3, 1], [end, 0, linear]),
    },
    ellipse(radius, { fill: white, opacity: 0.65 }),
    ellipse(radius, { stroke: lilac, width: 2 }),
    ellipse(radius / 4, { fill: white }, { at: [-radius / 2.4, -radius / 2.4] }),
  )
}

/**
 * The foam is painted over the chin and the tub over the foam, so the head seems to sit inside.
 * The bubbles come last and rise in front of everything.
 */
const bath = [
  pandaHead(
    {
      at: keys([0, [0, -3]], [46, [0, -7]], [frames, [0, -3]]),
      scale: 0.82,
      rotate: keys([0, -4], [46, 4], [frames, -4]),
    },
    { lids: keys([20, 1], [23, [1, 0.1]], [26, 1]) },
  ),
  ...[
    [-16, -37, 9],
    [0, -42, 12],
    [15, -38, 9],
  ].map(([x = 0, y = 0, r = 0]) => ellipse(r, { fill: white, stroke: ink, width: 2.4 }, { at: [x, y] })),
  path('M-54 24L54 24C54 50 44 58 26 58L-26 58C-44 58 -54 50 -54 24Z', { fill: cream, ...line }),
  path('M-44 32C-42 46 -36 51 -24 51', { stroke: white, width: 4 }),
  bubble(4, [-44, 18], 6),
  bubble(30, [46, 16], 7),
  bubble(50, [-36, 16], 8),
]

/**
 * The bubbles start near the ring of the wand at [32, 26], and the eyes look that way. The paw is
 * painted after the stick to cover its lower end.
 */
const bubbles = [
  pandaHead(
    { at: [-12, 14], scale: 0.82, rotate: keys([0, -2], [30, 5], [60, -2], [frames, -2]) },
    { look: [3, -1], mouth: ellipse(3, { fill: ink }) },
  ),
  path('M26 54L30 34', { stroke: lilac, width: 4 }),
  ellipse(7, { stroke: lilac, width: 3.4 }, { at: [32, 26] }),
  paw({ at: [26, 52], scale: 0.8 }),
  bubble(0, [38, 18], 8),
  bubble(18, [44, 14], 6),
  bubble(34, [34, 12], 10),
  bubble(52, [42, 16], 7),
]

/** A standing panda, around its shoulders; its feet are apart. */
const body = (left: ReturnType<typeof foot>, right: ReturnType<typeof foot>) => [
  left,
  right,
  path('M0 -6C17 -6 22 6 22 16C22 28 13 32 0 32C-13 32 -22 28 -22 16C-22 6 -17 -6 0 -6Z', { fill: white, ...line }),
]
/**
 * Takes a whole transform, so a foot can be still or follow keys.
 */
const foot = (at: Parameters<typeof ellipse>[2]) => ellipse([9, 7], { fill: ink }, at)

/**
 * Lifts a foot by 9 units three times per loop. `late` separates the feet: with 0 and 15, one
 * lands as the other leaves the ground.
 */
const step = (x: number, late: number) =>
  keys(
    ...[0, 1, 2].flatMap((turn) => {
      // The last lift of the late foot starts at 2 * 31 + 15 = 77 and lands at 92, one frame
      // before the loop ends.
      const start = turn * 31 + late
      // Callers anchor the foot at [0, 20], so y 55 puts its middle at 35 and y 46 puts it at 26.
      return [
        [start, [x, 55]],
        [start + 7, [x, 46]],
        [start + 15, [x, 55]],
      ] as const
    }),
  )

/**
 * The ground line is outside the moving group and stays still. The tilt has a fourth round,
 * starting at 93, so that the swing back from frame 77 reaches -5 just as the loop ends. Keys
 * after that frame are not played.
 */
const steps = [
  path('M-58 60L58 60', { stroke: ink, width: 2.8, opacity: 0.25 }),
  group(
    {
      at: keys([0, [-7, 0]], [46, [7, 0]], [frames, [-7, 0]]),
      rotate: keys(
        ...[0, 1, 2, 3].flatMap(
          (turn) =>
            [
              [turn * 31, -5],
              [turn * 31 + 15, 5],
            ] as const,
        ),
      ),
    },
    ...[-1, 1].map((side) => path(`M${16 * side} 26L${36 * side} 16`, { stroke: ink, width: 10 })),
    group(
      { at: [0, 20] },
      ...body(foot({ at: step(-12, 0), around: [0, 20] }), foot({ at: step(12, 15), around: [0, 20] })),
    ),
    pandaHead({ at: [0, -12], scale: 0.72 }, { laughs: true, mouth: laugh() }),
  ),
]

/**
 * Cone, scoop and paw share one group, so the hand never slips. The mouth is fully open at frame
 * 24, just after the cone arrives at 22, and closes once it moves away at 46. From frame 66 on,
 * cone and head rest in their first position.
 */
const iceCream = [
  pandaHead(
    { at: [-8, -4], scale: 0.86, rotate: keys([0, 0], [20, 4], [46, 4], [66, 0]) },
    { look: [1, 3], mouth: group({ scale: keys([14, [0.7, 0.3]], [24, 1], [46, 1], [56, [0.7, 0.3]]) }, laugh()) },
  ),
  group(
    {
      at: keys([0, [34, 30]], [22, [15, 26]], [30, [18, 28]], [38, [15, 26]], [46, [15, 26]], [66, [34, 30]]),
      rotate: keys([0, 8], [22, -10], [46, -10], [66, 8]),
    },
    path('M-11 2L11 2L0 30Z', { fill: amber, ...line }),
    ellipse(13, { fill: rose, stroke: ink, width: 2.8 }, { at: [0, -6] }),
    ellipse(3, { fill: white, opacity: 0.8 }, { at: [-5, -11] }),
    paw({ at: [4, 20], scale: 0.72, rotate: -20 }),
  ),
]

/**
 * The paws hide the eyes until frame 30: an eye patch at [22.5, 6], scaled by 0.9 and moved down
 * by 8, lies at about [20, 13], where a paw rests. A change to the head's size or place must move
 * the paws too.
 */
const peekaboo = [
  pandaHead(
    { at: keys([0, [0, 8]], [34, [0, 8]], [42, [0, 1], overshoot], [78, [0, 8]]), scale: 0.9 },
    { laughs: true, mouth: laugh({ scale: keys([30, [0.8, 0.4]], [40, 1.1], [74, 1], [82, [0.8, 0.4]]) }) },
  ),
  ...[-1, 1].map((side) =>
    paw({
      at: keys(
        [0, [20 * side, 13]],
        [10, [21 * side, 14]],
        [30, [20 * side, 13]],
        [39, [46 * side, 30], overshoot],
        [72, [46 * side, 32]],
        [82, [20 * side, 13]],
      ),
      scale: 1.35,
      rotate: keys([30, 10 * side], [39, 40 * side], [72, 40 * side], [82, 10 * side]),
    }),
  ),
]

/**
 * The wheels have their middle at 55 and a radius of 5, so they touch the ground line at 60 when
 * the board is level. The board is stroked twice, 9 wide in ink and 4 in lilac, which leaves an
 * edge of 2.5 on either side.
 */
const skateboard = [
  path('M-58 60L58 60', { stroke: ink, width: 2.8, opacity: 0.25 }),
  group(
    {
      at: keys([0, [-12, 0]], [46, [12, 0]], [frames, [-12, 0]]),
      rotate: keys([0, 4], [24, -7], [46, 0], [70, 7], [frames, 4]),
      around: [0, 0],
    },
    ...[-1, 1].map((side) => path(`M${16 * side} 22L${38 * side} ${side > 0 ? 12 : 26}`, { stroke: ink, width: 10 })),
    group({ at: [0, 12], scale: 0.92 }, ...body(foot({ at: [-12, 34] }), foot({ at: [12, 34] }))),
    path('M-40 42C-36 48 -32 48 -28 48L28 48C32 48 36 48 40 42', { stroke: ink, width: 9 }),
    path('M-40 42C-36 48 -32 48 -28 48L28 48C32 48 36 48 40 42', { stroke: lilac, width: 4 }),
    ellipse(5, { fill: amber, stroke: ink, width: 2.6 }, { at: [-20, 55] }),
    ellipse(5, { fill: amber, stroke: ink, width: 2.6 }, { at: [20, 55] }),
    pandaHead({ at: [0, -18], scale: 0.7 }, { mouth: laugh() }),
  ),
]

/**
 * Each entry is the tile's colour and the shapes on it, in the order of `places`.
 */
const scenes = [
  [sky, bath],
  [lavender, bubbles],
  [leaf, steps],
  [peach, iceCream],
  [cream, peekaboo],
  [sky, skateboard],
] as const

/** One card after the other is filled: it hops and gets a heart. */
function card(index: number) {
  // The fallback covers an index without a scene; with six places and six scenes it is not
  // reached.
  const [fill, scene] = scenes[index] ?? scenes[0]
  // Cards start 11 frames apart, from 6 to 61. The last heart is full at 71, before all hearts
  // begin to shrink together at 84. They are gone at 90, so the next round starts with empty
  // cards.
  const start = 6 + index * 11
  // The tile sits 31 above the middle, which leaves a margin of 8 at the top and sides and room
  // for a caption below. Nothing clips a scene, so its shapes must stay within 67 units of its
  // middle to remain on the tile.
  return group(
    { at: places[index], scale: keys([start, 1], [start + 3, 0.95], [start + 8, 1.04, slowOut], [start + 13, 1]) },
    rectangle([150, 212], 20, { fill: white }),
    group({ at: [0, -31] }, rectangle([134, 134], 14, { fill }), ...scene),
    group(
      { at: [60, -92], scale: keys([start + 2, 0], [start + 10, 0.42, overshoot], [84, 0.42], [90, 0]) },
      path(heart, { fill: rose, stroke: white, width: 14 }),
      path(heart, { fill: rose }),
      path('M-15 -4L-4 8L17 -15', { stroke: white, width: 9 }),
    ),
  )
}

/** Six moments of a first year. Their captions stand below the pictures. */
export const MomentsAnimation = animation(
  { width: 340, height: 714, frames },
  rectangle([340, 714], 0, { fill: '#DCCBF6' }, { at: [170, 357] }),
  ...places.map((_, index) => card(index)),
)
