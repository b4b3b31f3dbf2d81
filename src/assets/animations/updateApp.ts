/*
 * Tells how a present shakes, opens, lets out a panda with hearts and stars, and closes again. The
 * order of the list makes the illusion: flying pieces lie behind the panda, the box hides the
 * panda's lower part, and the paws and then the lid come over the box. Each part has its own keys
 * on a common clock: shaking from frame 2 to 16, opening from 18, closing from 82 to 90. A shift
 * in one part has to be made in the others as well.
 */
import { heart, star } from '../outlines'
import { amber, blush, ink, lilac, pale, white } from '../palette'
import { laugh, line } from './characters/face'
import { pandaHead, paw } from './characters/panda'
import { animation, group, keys, overshoot, path, rectangle, slowIn, slowOut } from './lottie'

/**
 * An easing curve whose second number is above 1, so a move runs slightly past its goal and
 * settles back. Panda and lid both use it from frame 18 to 28 and so leave the box together.
 */
const spring = [0.3, 1.3, 0.6, 1] as const

/**
 * It starts and ends at y 262 with scale 0.8, small enough to be hidden by the closed box. The lid
 * leans at the same frames, 42, 52 and 62, which keeps it on the head.
 */
const panda = group(
  {
    at: keys([18, [140, 262]], [28, [140, 164], spring], [78, [140, 164]], [82, [140, 154]], [90, [140, 262], slowIn]),
    scale: keys([18, 0.8], [25, [1.3, 1.6]], [30, [1.56, 1.36]], [34, 1.46], [82, 1.46], [90, 0.8]),
    rotate: keys([34, 0], [42, -6], [52, 6], [62, -6], [72, 0]),
  },
  path('M0 32C17 32 25 42 26 58L-26 58C-25 42 -17 32 0 32Z', { fill: ink, ...line }),
  pandaHead({}, { laughs: 26, mouth: laugh({ scale: keys([22, 0.5], [30, 1.1], [34, 1]) }) }),
)

/** The lid with its bow stays on the panda's head like a hat. */
const lid = group(
  {
    at: keys(
      [14, [140, 226]],
      [18, [140, 236]],
      [28, [140, 74], spring],
      [33, [138, 100]],
      [42, [130, 100]],
      [52, [150, 100]],
      [62, [130, 100]],
      [72, [139, 100]],
      [78, [139, 100]],
      [82, [140, 90]],
      [90, [140, 226], slowIn],
    ),
    rotate: keys(
      [2, 0],
      [5, -4],
      [9, 4],
      [13, -3],
      [16, 0],
      [22, 0],
      [28, 10],
      [33, -6],
      [42, -12],
      [52, 4],
      [62, -12],
      [72, -4],
      [90, 0],
    ),
  },
  path('M0 -13C-12 -36 -38 -34 -34 -20C-31 -12 -12 -11 0 -13C12 -11 31 -12 34 -20C38 -34 12 -36 0 -13Z', {
    fill: lilac,
    ...line,
  }),
  rectangle([146, 28], 10, { fill: pale }),
  rectangle([26, 28], 0, { fill: lilac }),
  rectangle([146, 28], 10, line),
)

/**
 * The point 42 below the centre is the middle of the bottom edge, as the box is 84 high. Squashing
 * and tilting around it keep the box on the ground.
 */
const box = group(
  {
    at: [140, 308],
    around: [0, 42],
    scale: keys([14, 1], [18, [1.06, 0.9]], [22, [0.96, 1.05]], [27, 1], [89, 1], [92, [1.05, 0.93]], [97, 1]),
    rotate: keys([2, 0], [5, -3], [9, 3], [13, -2], [16, 0]),
  },
  rectangle([128, 84], 12, { fill: pale }),
  rectangle([128, 84], 12, { fill: lilac, opacity: 0.14 }),
  rectangle([26, 84], 0, { fill: lilac }),
  rectangle([128, 84], 12, line),
)

/**
 * They hold the rim at x 100 and 180, appear while the panda comes up, and are gone at frame 86,
 * before it is fully down at 90.
 */
const paws = group(
  {},
  ...[-1, 1].map((side) =>
    paw({
      at: [140 + 40 * side, 226],
      rotate: -8 * side,
      scale: keys([20, 0], [27, 1.2, overshoot], [82, 1.2], [86, 0]),
    }),
  ),
)

/** What flies out of the box when it opens. */
const flying = (start: number, [x, y]: readonly [number, number], size: number, fill: string, shape: string) =>
  group(
    {
      at: keys([start, [140, 190]], [start + 14, [x, y], slowOut], [start + 46, [x, y + 18]]),
      scale: keys(
        [start, 0],
        [start + 8, size * 1.25, slowOut],
        [start + 13, size],
        [start + 38, size],
        [start + 46, 0],
      ),
      rotate: keys([start, 0], [start + 14, (x - 140) / 4, slowOut], [start + 46, (x - 140) / 8]),
    },
    path(shape, { fill, stroke: ink, width: 2.8 / size }),
  )

/** A present shakes and springs open, and the panda is in it. */
export const UpdateAppAnimation = animation(
  { width: 280, height: 320, frames: 100 },
  flying(22, [34, 128], 0.42, amber, star),
  flying(24, [248, 116], 0.46, blush, heart),
  flying(26, [52, 52], 0.34, blush, heart),
  flying(27, [226, 40], 0.36, amber, star),
  flying(29, [28, 212], 0.28, white, star),
  flying(30, [254, 200], 0.28, white, heart),
  panda,
  box,
  paws,
  lid,
)
