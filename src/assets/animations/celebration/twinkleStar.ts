import { sparkle } from '../../outlines'
import { amber, sky, white } from '../../palette'
import { animation, keys, path, slowIn, slowOut } from '../lottie'

const star = (late: number, fill: string, opacity: number, size: number) =>
  path(
    sparkle,
    { fill, opacity },
    {
      at: [300, 300],
      scale: keys([late, 0], [late + 8, size, slowOut], [late + 24, size * 0.92], [38, 0, slowIn]),
    },
  )

/** A white star with a coloured glow, which comes and goes every two seconds. */
export const TwinkleStarAnimation = animation(
  { width: 600, height: 600, frames: 48, rate: 24 },
  star(3, white, 0.25, 20),
  star(2, sky, 0.35, 18.5),
  star(1, amber, 0.45, 17),
  star(0, white, 1, 15),
)
