/*
 * Scatters white sparkles and small dots over a square that loops after 73 frames. The fourteen
 * dots are painted first, so the eight hand-placed stars lie over them. Start frames come from the
 * index, which spreads the twinkling over the loop.
 */
import { sparkle } from '../../outlines'
import { white } from '../../palette'
import { animation, ellipse, keys, overshoot, path, slowIn } from '../lottie'
import { scattered } from '../scattered'

type Place = readonly [x: number, y: number, size: number]

/** They leave the middle to what they shine for. */
const places: Place[] = [
  [62, 96, 1.5],
  [318, 74, 1.2],
  [36, 214, 1],
  [342, 196, 1.6],
  [104, 34, 0.9],
  [268, 28, 1.1],
  [58, 306, 1.2],
  [320, 300, 0.9],
]

const star = ([x, y, size]: Place, index: number) => {
  // Steps of 17 wrapped at 40 give 0, 17, 34, 11 and so on, 39 at the latest. A star lasts 32
  // frames, so the last one is gone at frame 71, before the loop ends.
  const start = (index * 17) % 40
  return path(
    sparkle,
    { fill: white },
    {
      at: [x, y],
      scale: keys([start, 0], [start + 12, size, overshoot], [start + 18, size], [start + 32, 0, slowIn]),
      rotate: keys([start, -30], [start + 12, 0]),
    },
  )
}

const glitter = (index: number) => {
  // Wrapped at 52, a start is 51 at most, and 20 frames of life still end before frame 73.
  const start = (index * 11) % 52
  return ellipse(
    1.6 + scattered(index, 1) * 1.4,
    { fill: white },
    {
      at: [30 + scattered(index, 2) * 315, 20 + scattered(index, 3) * 320],
      opacity: keys([start, 0], [start + 7, 0.9], [start + 20, 0]),
    },
  )
}

/** White stars that twinkle in turn. */
export const WhiteStarsAnimation = animation(
  { width: 375, height: 375, frames: 73 },
  ...Array.from({ length: 14 }, (_, index) => glitter(index)),
  ...places.map(star),
)
