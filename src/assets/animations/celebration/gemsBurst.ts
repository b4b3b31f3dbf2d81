/*
 * Sends 18 gems outwards from one point after a first ring of light. Direction, distance and size
 * each start from an even pattern or a base value and are varied by `scattered`, with a different
 * second argument for each.
 */
import { animation, ellipse, group, keys, path, slowIn, slowOut } from '../lottie'
import { scattered } from '../scattered'

const center = [187, 226] as const
/**
 * Body, light lines and edge of one gem. With 18 gems and three sets, each set is used six times.
 */
const colors = [
  ['#F28DB2', '#FAD3DE', '#C65D88'],
  ['#A778EC', '#D9C8F5', '#7B4FC4'],
  ['#7CC5D8', '#CDEBF2', '#4793A8'],
] as const

const count = 18

/** Flies in a wide arc, turning over, and falls out of sight. */
function gem(index: number) {
  const [body, light, edge] = colors[index % colors.length] ?? colors[0]
  const angle = (index / count) * Math.PI * 2 + scattered(index, 1) * 0.3
  const far = 96 + scattered(index, 2) * 88
  const size = 0.8 + scattered(index, 3) * 0.9
  // Starts are 15 to 18, so the last gems end at frame 72 of 74.
  const start = 15 + (index % 4)
  // The 24 lifts the whole burst above its centre. On the fall a gem drifts a fifth further out:
  // from 287 to 307.
  const [x, y] = [center[0] + Math.cos(angle) * far, center[1] + Math.sin(angle) * far * 0.95 - 24]
  return group(
    {
      at: keys(
        [start, center],
        [start + 26, [x, y], slowOut],
        [start + 54, [x + (x - center[0]) * 0.2, y + 56], slowIn],
      ),
      scale: keys([start, 0], [start + 14, size, slowOut], [start + 54, size * 0.8]),
      rotate: keys([start, 0], [start + 54, index % 2 ? 170 : -150, slowOut]),
      opacity: keys([start + 34, 1], [start + 54, 0]),
    },
    path('M-13 -5L-7 -13L7 -13L13 -5L0 13Z', { fill: body, stroke: edge, width: 1.6 }),
    path('M-13 -5L13 -5M-5 -5L0 12L5 -5L0 -13Z', { stroke: light, width: 1.4 }),
  )
}

const ring = (start: number, to: number) =>
  ellipse(
    40,
    { stroke: '#FFFFFF', width: 3 },
    {
      at: center,
      scale: keys([start, 0.1], [start + 16, to, slowOut]),
      opacity: keys([start, 0], [start + 2, 0.9], [start + 16, 0, slowIn]),
    },
  )

/** Gems fly out of the badge in all directions, behind two rings of light. It begins half a second late, with the sound. */
export const GemsBurstAnimation = animation(
  { width: 375, height: 386, frames: 74 },
  ring(14, 3),
  ring(19, 4),
  ...Array.from({ length: count }, (_, index) => gem(index)),
)
