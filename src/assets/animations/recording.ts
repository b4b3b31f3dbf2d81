import { lilac, white } from '../palette'
import { animation, ellipse, group, keys, linear, overshoot, path, rectangle, slowIn, slowOut } from './lottie'

const center = [250, 250] as const
const disc = 170

const microphone = group(
  { at: center, scale: keys([1, 1], [10, 1], [18, 0, slowIn], [118, 0], [130, 1, overshoot]) },
  rectangle([50, 92], 25, { fill: white }, { at: [0, -26] }),
  path('M-46 -10C-46 52 46 52 46 -10M0 38L0 70M-26 70L26 70', { stroke: white, width: 13 }),
)

/** A wave of the voice: a disc grows and fades. */
const wave = (start: number) =>
  ellipse(
    disc,
    { fill: lilac },
    {
      at: center,
      scale: keys([start, 0.4], [start + 30, 1.4, slowOut]),
      opacity: keys([start, 0], [start + 3, 0.5], [start + 30, 0, linear]),
    },
  )

/** The microphone becomes a stop sign while waves go out from it, and comes back at the end. */
export const RecordingAnimation = animation(
  { width: 500, height: 500, from: 1, frames: 135 },
  ...Array.from({ length: 8 }, (_, index) => wave(18 + index * 11)),
  ellipse(
    disc,
    { fill: lilac },
    {
      at: center,
      scale: keys([1, 1], [10, 1], [20, 0.78], [112, 0.78], [126, 1.05, slowOut], [132, 1]),
    },
  ),
  rectangle(
    [104, 104],
    24,
    { fill: white },
    { at: center, scale: keys([16, 0], [28, 1, overshoot], [108, 1], [118, 0, slowIn]) },
  ),
  microphone,
)
