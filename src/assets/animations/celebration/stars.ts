import { sparkle } from '../../outlines'
import { white } from '../../palette'
import { animation, ellipse, group, keys, overshoot, path, slowIn } from '../lottie'

/** Where each sparkle comes, when, and how large it gets. */
const places = [
  [52, 96, 0, 1.4],
  [318, 70, 6, 1.7],
  [96, 40, 23, 1],
  [280, 250, 32, 1.3],
  [34, 190, 31, 1.1],
  [346, 170, 33, 1.2],
  [76, 268, 35, 1.5],
  [236, 30, 37, 0.9],
  [330, 300, 39, 1],
  [150, 312, 41, 0.8],
] as const

/** A soft light behind whoever stands in the middle. */
const light = group(
  { at: [187, 176] },
  ellipse([174, 70], { fill: white, opacity: 0.1 }),
  ellipse([142, 56], { fill: white, opacity: 0.12 }),
  ellipse([106, 40], { fill: white, opacity: 0.14 }),
)

/** Ten sparkles that grow and fade around the middle. */
export const StarsAnimation = animation(
  { width: 375, height: 375, frames: 73 },
  light,
  ...places.map(([x, y, start, size]) =>
    path(
      sparkle,
      { fill: white },
      {
        at: [x, y],
        scale: keys([start, 0], [start + 12, size, overshoot], [start + 18, size], [start + 31, 0, slowIn]),
        rotate: keys([start, -30], [start + 12, 0]),
      },
    ),
  ),
)
