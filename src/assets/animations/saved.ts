/*
 * Draws a heart that pops up while six dots burst out around it. The dots are listed first and so
 * lie beneath the heart. They set off at frame 7, just before the heart has its size at 8, and the
 * tick is drawn from 7 to 16.
 */
import { heart } from '../outlines'
import { lilac, white } from '../palette'
import { animation, ellipse, group, keys, overshoot, path, slowIn, slowOut } from './lottie'

const bits = Array.from({ length: 6 }, (_, index) => {
  // A sixth of a turn lies between neighbours, and 0.5 tilts them all: the first heads for about
  // (98, 78) at distance 49.
  const angle = (index * Math.PI) / 3 + 0.5
  const away = (distance: number) => [55 + Math.cos(angle) * distance, 55 + Math.sin(angle) * distance] as const
  return ellipse(
    3,
    { fill: index % 2 ? lilac : '#FFC060' },
    {
      at: keys([7, away(24)], [19, away(49), slowOut]),
      scale: keys([7, 0], [10, 1], [21, 0, slowIn]),
    },
  )
})

/** A heart pops up and is ticked. */
export const SavedAnimation = animation(
  { width: 110, height: 110, frames: 36 },
  ...bits,
  group(
    {
      at: [55, 57],
      scale: keys([0, 0], [8, 0.88, overshoot], [20, 0.88], [24, [0.94, 0.82]], [29, 0.88, overshoot]),
      rotate: keys([0, -12], [8, 0]),
    },
    path(heart, { fill: lilac }),
    path('M-15 -4L-4 8L17 -15', { stroke: white, width: 8, drawn: [0, keys([7, 0], [16, 1, slowOut])] }),
  ),
)
