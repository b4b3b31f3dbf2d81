import { lilac, white } from '../palette'
import { animation, ellipse, keys, linear } from './lottie'

/** The server is still at work: a small turning ring that shows on every photo. */
export const ActivityIndicatorAnimation = animation(
  { width: 60, height: 60, frames: 30 },
  ellipse(23, { stroke: white, width: 11 }, { at: [30, 30] }),
  ellipse(23, { stroke: lilac, width: 7, drawn: [0, 0.3] }, { at: [30, 30], rotate: keys([0, 0], [30, 360, linear]) }),
)
