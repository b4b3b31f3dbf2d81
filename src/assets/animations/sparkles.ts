import { sparkle } from '../outlines'
import { ink, white } from '../palette'
import { keys, overshoot, path, slowIn } from './lottie'

/** A star of four points that comes and goes within 39 frames. */
export const twinkle = (start: number, at: readonly [number, number], size: number, fill: string = white) =>
  path(
    sparkle,
    { fill, stroke: ink, width: 2.4 / size },
    {
      at,
      scale: keys([start, 0], [start + 16, size, overshoot], [start + 24, size], [start + 39, 0, slowIn]),
      rotate: keys([start, -30], [start + 16, 0]),
    },
  )
