/*
 * Throws 17 pieces up from below the canvas, lets them turn over and fade as they fall. All are
 * gone at frame 66 of 75.
 */
import { animation, ellipse, group, keys, linear, path, rectangle, slowIn, slowOut } from '../lottie'
import { scattered } from '../scattered'

const shapes = [
  () => rectangle([44, 24], 5, { fill: '#F28DB2' }),
  () => path('M0 -24L24 18L-24 18Z', { fill: '#7CC9A0' }),
  () => ellipse([20, 14], { fill: '#A778EC' }),
]

function piece(index: number) {
  const start = 12 + (index % 2)
  const x = 860 + scattered(index, 1) * 200
  // Each index moves the goal 40 units to the right, which spreads the pieces evenly. While
  // falling they drift outwards by 12% of their distance from the middle, 960: from 1260 to 1296.
  const to = 620 + ((index + scattered(index, 2)) / 17) * 680
  const top = 90 + scattered(index, 3) * 480
  return group(
    {
      at: keys(
        [start, [x, 1130]],
        [24 + (index % 3), [to, top], slowOut],
        [66, [to + (to - 960) * 0.12, top + 560], slowIn],
      ),
      rotate: keys([start, 0], [66, index % 2 ? 620 : -540, linear]),
      scale: keys([start, [1.4, 1.4]], [26, [1.4, 0.3]], [38, [1.4, 1.4]], [50, [1.4, 0.4]], [66, [1.4, 1.4]]),
      opacity: keys([start, 0], [start + 1, 1], [52, 1], [66, 0]),
    },
    (shapes[index % 3] ?? shapes[0])?.() ?? {},
  )
}

/** One burst from the lower edge. */
export const ConfettiAnimation = animation(
  { width: 1920, height: 1080, frames: 75 },
  ...Array.from({ length: 17 }, (_, index) => piece(index)),
)
