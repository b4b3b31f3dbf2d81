import { star } from '../../outlines'
import { animation, ellipse, group, keys, path, slowIn, slowOut } from '../lottie'

const center = [50, 50] as const

/** Flies from the middle to a place near the edge. */
const flying = (to: readonly [number, number], size: number, turn: number, shape: object) =>
  group(
    {
      at: keys([0, center], [24, to, slowOut]),
      scale: keys([0, 0], [10, size * 1.15, slowOut], [20, size], [29, size * 0.6]),
      rotate: keys([0, 0], [29, turn, slowOut]),
      opacity: keys([18, 1], [29, 0, slowIn]),
    },
    shape,
  )

/** A disc flashes, and stars and dots burst out of it. Its first frame is empty: it waits over an icon until it plays. */
export const SmallConfettiAnimation = animation(
  { width: 100, height: 100, frames: 30 },
  ellipse(
    30,
    { fill: '#E9DDFB' },
    { at: center, scale: keys([0, 0], [11, 1, slowOut]), opacity: keys([2, 0.9], [11, 0, slowIn]) },
  ),
  flying([22, 60], 1, 0, ellipse(2.6, { fill: '#8E99FF' })),
  flying([74, 72], 1, 0, ellipse(2, { fill: '#A778EC' })),
  flying([24, 24], 0.16, -90, path(star, { fill: '#A778EC' })),
  flying([80, 34], 0.2, 110, path(star, { fill: '#7B5BE8' })),
  flying([46, 12], 0.13, 140, path(star, { fill: '#FFC845' })),
)
