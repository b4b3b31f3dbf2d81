import { white } from '../../palette'
import { animation, ellipse, keys, path } from '../lottie'

const line = { stroke: white, width: 2 }
const middle = [12, 12] as const

/** A clock whose long hand goes round once, slowly at first and at last. */
export const StudioGeneratingAnimation = animation(
  { width: 24, height: 24, frames: 60, rate: 29.97 },
  ellipse(9, line, { at: middle }),
  path('M0 0L2.1 2.1', line, { at: middle }),
  path('M0 0L0 -5', line, { at: middle, rotate: keys([0, 120], [60, 480, [0.8, 0, 0.2, 1]]) }),
)
