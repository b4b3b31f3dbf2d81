/*
 * Ticks a round check box and clears it again within one loop. The disc fills while the tick is
 * drawn, three rays shoot out as it completes, and near the end disc and tick vanish together,
 * leaving the ring.
 */
import { ink, white } from '../palette'
import { animation, ellipse, group, keys, linear, path, slowOut } from './lottie'

const center = [21, 21] as const

/**
 * The line's end runs three frames ahead of its start, so a short dash travels outwards and is
 * gone at frame 15.
 */
const ray = (turn: number) =>
  path(
    'M0 -15L0 -18',
    {
      stroke: ink,
      width: 1.8,
      drawn: [keys([11, 0], [15, 1, slowOut]), keys([8, 0], [12, 1, slowOut])],
    },
    { at: center, rotate: turn },
  )

/** A round check box is ticked and cleared. */
export const CheckboxTickAnimation = animation(
  { width: 42, height: 42, frames: 68 },
  ellipse(12, { fill: white, opacity: keys([4, 0], [9, 1, linear], [54, 1], [63, 0, linear]) }, { at: center }),
  ellipse(12, { stroke: white, width: 2 }, { at: center }),
  group(
    { at: center, scale: keys([55, 1], [58, 1.1], [61, 1], [63, 0]) },
    path('M-5 0.5L-1.5 4L5.5 -4', { stroke: ink, width: 2.2, drawn: [0, keys([3, 0], [9, 1, slowOut])] }),
  ),
  ray(22),
  ray(58),
  ray(94),
)
