/*
 * Plays a short sequence around one centre: a ring closes by frame 9, two rings, shards and spokes
 * burst out from frame 11 on, and single gems flash from frame 41. The last gem starts at 56 and
 * is gone at 71, within the 74 frames.
 */
import { animation, ellipse, group, keys, overshoot, path, slowIn, slowOut } from '../lottie'

const pinks = ['#F6B9C4', '#E79AB8', '#F28DB2', '#FAD3DE'] as const
/**
 * The middle of the 240 by 190 canvas. The shards' end points repeat 120 and 95 as plain numbers,
 * so they have to change along with it.
 */
const center = [120, 95] as const
const shard = 'M0 -7L5 -1L0 8L-5 -1Z'

/** A ring that grows or closes while it gets thin. */
const ring = (start: number, end: number, from: number, to: number, stroke: string) =>
  ellipse(
    40,
    { stroke, width: 3 },
    {
      at: center,
      scale: keys([start, from], [end, to, slowOut]),
      opacity: keys([start, 0], [start + 1, 1], [end - 2, 1], [end, 0]),
    },
  )

/**
 * Eleven shards share the full circle evenly, turned by 0.2 radians.
 */
const shards = Array.from({ length: 11 }, (_, index) => {
  const angle = (index / 11) * Math.PI * 2 + 0.2
  const far = 58 + (index % 3) * 14
  // Multiplying by 5 modulo 11 gives each number from 0 to 10 once, so neighbours differ clearly
  // in size: 1.7, then 2.45, then 3.2.
  const size = 1.7 + ((index * 5) % 11) * 0.15
  return group(
    {
      at: keys([11, center], [36, [120 + Math.cos(angle) * far, 95 + Math.sin(angle) * far], slowOut]),
      scale: keys([11, 0], [20, size, slowOut], [36, size]),
      rotate: keys([11, 0], [36, index % 2 ? 150 : -120, slowOut]),
      opacity: keys([24, 1], [36, 0, slowIn]),
    },
    path(shard, { fill: pinks[index % 3] }),
    path('M0 -7L5 -1L0 1Z', { fill: '#FFFFFF', opacity: 0.45 }),
  )
})

/** Spokes of light. */
const burst = group(
  { at: center, scale: keys([13, 0.2], [25, 0.75, slowOut]), opacity: keys([13, 0], [14, 1], [18, 1], [25, 0]) },
  ...Array.from({ length: 8 }, (_, index) =>
    path('M0 -62L0 -104', { stroke: pinks[3], width: 7 }, { rotate: index * 45 + 22 }),
  ),
)

/** A gem that flashes for 15 frames on its way to the counter. */
const gem = (start: number, at: readonly [number, number], index: number) =>
  group(
    {
      at,
      scale: keys([start, 0], [start + 7, [index % 2 ? -1 : 1, 1], overshoot], [start + 15, 0, slowIn]),
      rotate: index % 2 ? 14 : -14,
    },
    path('M-13 -5L-7 -13L7 -13L13 -5L0 13Z', { fill: '#F28DB2', stroke: '#C65D88', width: 2 }),
    path('M-13 -5L13 -5M-5 -5L0 12L5 -5L0 -13Z', { stroke: '#FAD3DE', width: 1.6 }),
  )

/** A ring closes, gems burst out of it, and five more flash after them. */
export const GemsAnimation = animation(
  { width: 240, height: 190, frames: 74 },
  ring(2, 9, 1, 0.05, pinks[1]),
  ring(11, 20, 0.1, 1.5, pinks[0]),
  ring(15, 24, 0.1, 1.9, pinks[2]),
  burst,
  ...shards,
  gem(41, [92, 112], 0),
  gem(46, [148, 84], 1),
  gem(49, [112, 66], 2),
  gem(53, [152, 122], 3),
  gem(56, [122, 96], 4),
)
