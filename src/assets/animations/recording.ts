import { lilac, white } from '../palette'
import { animation, ellipse, keys, linear, rectangle, slowOut } from './lottie'

const at = [250, 250] as const

/** A wave of the voice: a disc grows and fades. */
const wave = (start: number) =>
  ellipse(
    170,
    { fill: lilac },
    {
      at,
      scale: keys([start, 0.4], [start + 30, 1.4, slowOut]),
      opacity: keys([start, 0], [start + 3, 0.5], [start + 30, 0, linear]),
    },
  )

/** Waves go out from a stop sign. Each round begins with those on their way from the one before. */
export const RecordingAnimation = animation(
  { width: 500, height: 500, from: 33, frames: 66 },
  ...[0, 11, 22, 33, 44, 55].map(wave),
  ellipse(133, { fill: lilac }, { at }),
  rectangle([104, 104], 24, { fill: white }, { at }),
)
