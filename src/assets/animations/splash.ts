import { heart, heartShade, pandaCurl, pandaHead, pandaHeadShade } from '../outlines'
import { grey, ink, lilac, pale, white } from '../palette'
import { animation, ellipse, group, type Keys, keys, linear, overshoot, path, slowIn, slowOut } from './lottie'

const line = { stroke: ink, width: 2.8 }

/** Peekaboo: a heart pops up, a panda looks over it, pulls it away and hugs it. */
export const splashAnimation = animation(
  { width: 434, height: 502, frames: 54 },
  panda(),
  bigHeart(),
  ...littleHearts(),
)

function panda() {
  const open = { opacity: keys([23, 1], [25, 0]) }
  const smiling = { opacity: keys([23, 0], [25, 1]) }
  return group(
    {
      at: keys(
        [8, [217, 290]],
        [14, [217, 140], [0.3, 1.35, 0.6, 1]],
        [20, [217, 140]],
        [23, [217, 152]],
        [29, [217, 170], slowOut],
        [34, [217, 180]],
        [40, [217, 184]],
        [46, [217, 178]],
        [53, [217, 182]],
      ),
      scale: keys(
        [7, 0],
        [8, 1.4, linear],
        [14, 2.2, overshoot],
        [20, 2.2],
        [23, [2.34, 2.02]],
        [28, [2.8, 3], slowOut],
        [32, [2.84, 2.7]],
        [36, 2.78],
        [40, [2.84, 2.7]],
        [45, 2.78],
      ),
      rotate: keys([14, 0], [17, -5], [21, 4], [24, 0], [34, 0], [41, -4], [49, 3], [53, 1]),
    },
    path(pandaCurl, line),
    ear(-36, keys([33, 0], [36, -12], [39, 6], [42, 0])),
    ear(36, keys([35, 0], [38, 12], [41, -6], [44, 0])),
    path(pandaHead, { fill: white }),
    path(pandaHeadShade, { fill: lilac, opacity: 0.16 }),
    ellipse([6, 3.8], { fill: pale }, { at: [-38, 23] }),
    ellipse([6, 3.8], { fill: pale }, { at: [38, 23] }),
    path(pandaHead, line),
    ...[-1, 1].flatMap((side) => [
      ellipse([12, 14.5], { fill: ink }, { at: [22.5 * side, 6], rotate: 32 * -side }),
      group(
        { at: keys([14, [20.7 * side, 4.5]], [17, [20.7 * side - 3, 5]], [21, [20.7 * side + 3, 5]]), ...open },
        ellipse(3, { fill: white }, { at: [1.8, -2.8] }),
        ellipse(1.5, { fill: white }, { at: [-2, 3] }),
      ),
      path('M-6.5 3C-5 -4.5 5 -4.5 6.5 3', { stroke: white, width: 3.2 }, { at: [20.7 * side, 5], ...smiling }),
    ]),
    path('M-5.4 13.6C-5.4 10.4 5.4 10.4 5.4 13.6C5.4 16 2 18 0 18C-2 18 -5.4 16 -5.4 13.6Z', { fill: ink }),
    group(
      { at: [0, 22], scale: keys([23, [0.6, 0.2]], [29, 1.15, slowOut], [33, 1]) },
      path('M-7 -1C-7 12 7 12 7 -1C3 0.4 -3 0.4 -7 -1Z', { fill: ink, stroke: ink, width: 2 }),
      path('M-4 7C-2 4.4 2 4.4 4 7C2 9.4 -2 9.4 -4 7Z', { fill: pale }),
    ),
  )
}

function ear(x: number, rotate: Keys<number>) {
  return group(
    { at: [x * 0.7, -16], around: [x * 0.7, -16], rotate },
    ellipse(15, { fill: ink }, { at: [x, -28] }),
    ellipse([6, 7], { fill: grey }, { at: [x * 1.05, -30.5], rotate: x > 0 ? 40 : -40 }),
  )
}

function bigHeart() {
  const paw = (x: number) =>
    group(
      {
        at: keys([8, [x, -10]], [13, [x, -30], overshoot]),
        scale: keys([8, 0], [12, 0.9], [23, 0.9], [29, 0.95]),
        rotate: x > 0 ? -8 : 8,
      },
      ellipse([10.5, 12], { fill: ink }),
      path('M-4 4L-4 7.5M4 4L4 7.5', { stroke: grey, width: 2.2 }),
    )
  return group(
    {
      at: keys(
        [0, [217, 300]],
        [20, [217, 298]],
        [23, [217, 286]],
        [29, [217, 374], slowOut],
        [34, [217, 362]],
        [40, [217, 355]],
        [46, [217, 362]],
      ),
      scale: keys(
        [0, 0],
        [6, 3.3, slowOut],
        [9, 2.85],
        [12, 3],
        [20, 3],
        [23, 3.08],
        [29, [2.56, 2.84], slowOut],
        [34, 2.74],
        [40, [2.88, 2.58]],
        [45, 2.74],
      ),
      rotate: keys([0, -14], [6, 5], [10, 0], [34, 0], [41, 3], [49, -2]),
    },
    path(heart, { fill: lilac }),
    path(heartShade, { fill: ink, opacity: 0.15 }),
    path('M-35 -13C-34 -16 -33.5 -18 -32 -20.5M-35 -4.5L-35 -4', { stroke: white, width: 4, opacity: 0.7 }),
    path(heart, line),
    paw(-30),
    paw(30),
  )
}

function littleHearts() {
  const rising = (start: number, [x, y]: readonly [number, number], size: number, fill: string) =>
    group(
      {
        at: keys([start, [x, y]], [start + 18, [x + (x > 217 ? 14 : -14), y - 90], slowOut]),
        scale: keys([start, 0], [start + 5, size * 1.2], [start + 8, size]),
        rotate: keys([start, x > 217 ? 24 : -24], [start + 9, x > 217 ? 4 : -4], [start + 18, x > 217 ? 16 : -16]),
        opacity: keys([start + 10, 1], [start + 18, 0, slowIn]),
      },
      path(heart, { fill, stroke: ink, width: 2.8 / size }),
    )
  return [
    rising(33, [386, 262], 0.5, lilac),
    rising(35, [46, 250], 0.42, pale),
    rising(38, [392, 372], 0.34, pale),
    rising(40, [44, 366], 0.38, lilac),
  ]
}
