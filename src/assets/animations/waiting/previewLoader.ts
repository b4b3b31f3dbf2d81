import { amber, lilac, rose } from '../../palette'
import { animation, ellipse, keys, type Point } from '../lottie'

/** The middles of the corners that the dots visit. */
const corners: readonly [Point, Point, Point] = [
  [250, 130],
  [366, 332],
  [134, 332],
]
const at = (index: number) => corners[index % 3] ?? corners[0]

/** Three moves and a rest, three times over. */
const dot = (fill: string, first: number) =>
  ellipse(
    58,
    { fill },
    {
      at: keys(
        ...[0, 60, 120].flatMap((start) =>
          [0, 1, 2, 3].map(
            (move) => [start + move * 15 + (move === 0 && start > 0 ? 1 : 0), at(first + move)] as const,
          ),
        ),
        [181, at(first)] as const,
      ),
    },
  )

/** Three dots change places. */
export const PreviewLoaderAnimation = animation(
  { width: 500, height: 500, frames: 181, rate: 29.97 },
  dot(lilac, 0),
  dot(amber, 1),
  dot(rose, 2),
)
