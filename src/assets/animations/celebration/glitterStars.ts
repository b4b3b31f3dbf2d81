/*
 * Lays five fixed stars near the edges and lets glitter play among them: four bursts of nine
 * specks, then six single twinkles. Bursts and twinkles begin and end at scale 0, so nothing but
 * the fixed stars is left at the end.
 */
import { sparkle, star } from '../../outlines'
import { amber, cream, white } from '../../palette'
import { animation, group, keys, overshoot, path, slowIn, slowOut } from '../lottie'
import { scattered } from '../scattered'

/**
 * Each row holds x, y, scale and rotation.
 */
const still = [
  [44, 176, 0.42, -14],
  [334, 168, 0.46, 12],
  [34, 282, 0.34, 10],
  [342, 266, 0.38, -10],
  [30, 34, 0.28, 6],
] as const

/**
 * Twinkles start 3.6 frames apart from frame 31. The sixth starts at 49 and ends at 73, the length
 * of the animation, so a seventh would be cut off.
 */
const places = [
  [92, 62],
  [300, 158],
  [64, 196],
  [280, 48],
  [330, 316],
  [48, 330],
] as const

/** Specks that fly apart and go out. */
const burst = (start: number, [x, y]: readonly [number, number]) =>
  Array.from({ length: 9 }, (_, index) => {
    // The start frame also goes into `scattered`, so bursts with different starts ask for
    // different values.
    const angle = (index / 9) * Math.PI * 2 + scattered(index, start)
    const far = 34 + scattered(index, start + 1) * 34
    return path(
      sparkle,
      { fill: index % 3 ? cream : amber },
      {
        at: keys([start, [x, y]], [start + 22, [x + Math.cos(angle) * far, y + Math.sin(angle) * far], slowOut]),
        scale: keys([start, 0], [start + 8, 0.5 + scattered(index, 3) * 0.4], [start + 26, 0, slowIn]),
      },
    )
  })

const twinkling = (start: number, at: readonly [number, number], size: number) =>
  path(
    sparkle,
    { fill: white },
    { at, scale: keys([start, 0], [start + 10, size, overshoot], [start + 24, 0, slowIn]) },
  )

/** Stars that stay, with glitter among them. */
export const GlitterStarsAnimation = animation(
  { width: 375, height: 375, frames: 73 },
  ...still.map(([x, y, scale, rotate]) =>
    group({ at: [x, y], scale, rotate }, path(star, { fill: amber, opacity: 0.85 })),
  ),
  ...burst(0, [90, 100]),
  ...burst(6, [292, 84]),
  ...burst(23, [70, 290]),
  ...burst(32, [306, 280]),
  ...places.map((at, index) => twinkling(31 + index * 3.6, at, 0.8 + (index % 3) * 0.35)),
)
