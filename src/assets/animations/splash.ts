/*
 * Plays one scene in which a panda comes up behind a big heart, pulls it down and hugs it, while
 * little hearts float off at the sides. The panda is listed before the big heart and so stays
 * behind it, while the paws belong to the heart's group and lie in front. Panda and heart have
 * keys of their own that meet at the same frames, above all 20, 23, 29 and 34, so their timing has
 * to be changed together.
 */
import { heart, heartShade } from '../outlines'
import { ink, lilac, pale, white } from '../palette'
import { laugh, line } from './characters/face'
import { pandaHead, paw } from './characters/panda'
import { animation, group, keys, linear, overshoot, path, slowIn, slowOut } from './lottie'

/**
 * Scale 0 hides it until frame 7. From 8 to 14 it rises from y 290, behind the heart, to 140.
 */
const panda = pandaHead(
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
  {
    look: keys([14, [0, 0]], [17, [-3, 0.5]], [21, [3, 0.5]]),
    laughs: 23,
    mouth: laugh({ scale: keys([23, [0.6, 0.2]], [29, 1.15, slowOut], [33, 1]) }),
    ears: [keys([33, 0], [36, -12], [39, 6], [42, 0]), keys([35, 0], [38, 12], [41, -6], [44, 0])],
  },
)

/**
 * Places are in the heart's own units, as the paw moves and grows with it: at a heart scale of 3,
 * 30 to the side becomes 90 on the screen.
 */
const holding = (side: 1 | -1) =>
  paw({
    at: keys([8, [30 * side, -10]], [13, [30 * side, -30], overshoot]),
    scale: keys([8, 0], [12, 0.9], [23, 0.9], [29, 0.95]),
    rotate: -8 * side,
  })

/**
 * Between frames 23 and 29 it drops from y 286 to 374 and is squeezed, just as the panda grows
 * from about 2.3 to 2.8: that makes the hug.
 */
const bigHeart = group(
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
  holding(-1),
  holding(1),
)

/** Floats up and away from the panda. */
function littleHeart(start: number, [x, y]: readonly [number, number], size: number, fill: string) {
  // Hearts drift outwards from the middle at 217: one at x 386 ends at 400, one at 46 ends at 32.
  const side = x > 217 ? 1 : -1
  // The outline's width is divided by the size because the group scales it too: at size 0.5 it is
  // 5.6, drawn as 2.8.
  return group(
    {
      at: keys([start, [x, y]], [start + 18, [x + 14 * side, y - 90], slowOut]),
      scale: keys([start, 0], [start + 5, size * 1.2], [start + 8, size]),
      rotate: keys([start, 24 * side], [start + 9, 4 * side], [start + 18, 16 * side]),
      opacity: keys([start + 10, 1], [start + 18, 0, slowIn]),
    },
    path(heart, { fill, stroke: ink, width: 2.8 / size }),
  )
}

/** Peekaboo: a heart pops up, the panda looks over it, pulls it away and gives it a hug. */
export const SplashAnimation = animation(
  { width: 434, height: 502, frames: 54 },
  panda,
  bigHeart,
  littleHeart(33, [386, 262], 0.5, lilac),
  littleHeart(35, [46, 250], 0.42, pale),
  littleHeart(38, [392, 372], 0.34, pale),
  littleHeart(40, [44, 366], 0.38, lilac),
)
