/*
 * Shows a swaying panda holding a round frame, with two balloons behind it. The body stands still
 * while head, ears and balloons move. Their motions return to the first values by frame 90, so the
 * loop has no jump. The frame's discs follow the panda, and the paws come last to grip its edge.
 */
import { heart, star } from '../outlines'
import { amber, blush, ink, lilac, rose, white } from '../palette'
import { laugh, line } from './characters/face'
import { pandaHead, pandaSitting, paw } from './characters/panda'
import { animation, ellipse, group, keys, type Point, path } from './lottie'

/** The middle of the picture that the panda holds, and how far the picture reaches: 28.4% of the width across. */
const picture: Point = [181, 329]
/**
 * The lilac ring has radius 63 and width 6, so it covers 60 to 66 and begins just where the
 * picture ends.
 */
const reach = 60

/**
 * Only the rise is delayed by `late`, not the sway: 6 moves its peak from frame 30 to 36. It must
 * stay below 30 to keep the keys in order.
 */
const balloon = (x: number, y: number, shape: string, fill: string, turn: number, late: number) =>
  group(
    {
      at: keys([0, [x, y]], [30 + late, [x, y - 12]], [60 + late, [x, y]], [90, [x, y]]),
      rotate: keys([0, -turn], [45, turn], [90, -turn]),
    },
    path('M0 34C-8 60 8 84 -4 120', { stroke: ink, width: 2.8 }),
    path(shape, { fill, ...line }),
    path('M-30 -14C-29 -21 -25 -26 -19 -27', { stroke: white, width: 4, opacity: 0.7 }),
  )

/** The panda shows a round picture; whoever plays it lays the picture over the disc. */
export const CongratulationPandaAnimation = animation(
  { width: 420, height: 440, frames: 90 },
  balloon(350, 130, heart, rose, 5, 0),
  balloon(366, 236, star, amber, -6, 6),
  pandaSitting({ at: [181, 166], scale: [2.7, 2.75] }),
  pandaHead(
    {
      at: keys([0, [181, 162]], [22, [181, 154]], [45, [181, 162]], [67, [181, 154]], [90, [181, 162]]),
      scale: 2.35,
      rotate: keys([0, -5], [45, 5], [90, -5]),
    },
    {
      laughs: true,
      mouth: laugh(),
      ears: [keys([30, 0], [34, -10], [38, 4], [42, 0]), keys([32, 0], [36, 10], [40, -4], [44, 0])],
    },
  ),
  ellipse(reach + 8, { fill: white, stroke: ink, width: 3 }, { at: picture }),
  ellipse(reach + 3, { stroke: lilac, width: 6 }, { at: picture }),
  ellipse(reach, { fill: blush, opacity: 0.4 }, { at: picture }),
  ...[-1, 1].map((side) => paw({ at: [181 + 68 * side, 334], scale: 2, rotate: -24 * side })),
)
