import { white } from '../../palette'
import { animation, group, keys, linear, path } from '../lottie'

const count = 12
/** As many rays come to lie over each other again, so that the turn never seems to end. */
const turn = (360 / count) * 3

/** Broad and narrow rays by turns, from the middle to beyond the edge. */
const ray = (index: number) =>
  path(
    index % 2 ? 'M0 0L-110 -1400L110 -1400Z' : 'M0 0L-210 -1400L210 -1400Z',
    { fill: white, opacity: index % 2 ? 0.1 : 0.17 },
    { rotate: (index * 360) / count },
  )

/** Rays of light that turn slowly and breathe behind something to be proud of. */
export const RaySpinAnimation = animation(
  { width: 1920, height: 1920, frames: 300 },
  group(
    {
      at: [960, 960],
      rotate: keys([0, 0], [300, turn, linear]),
      scale: keys([0, 1], [75, 1.08], [150, 1], [225, 1.08], [300, 1]),
    },
    ...Array.from({ length: count }, (_, index) => ray(index)),
  ),
)
