import { animation, ellipse, group, keys, linear } from '../lottie'

const track = '#CFC7C4'
const colors = keys(
  [0, track],
  [50, '#A778EC', linear],
  [100, '#F2938C', linear],
  [150, '#FFA64D', linear],
  [199, '#4FB8AE', linear],
)
const center = [540, 540] as const
const radius = 323

/** A ring that closes clockwise from the top. Whoever plays it sets its position to what has been loaded. */
export const MediaLoadingAnimation = animation(
  { width: 1080, height: 1080, frames: 200, rate: 50 },
  ellipse(radius, { stroke: track, width: 99, opacity: 0.2 }, { at: center }),
  ellipse(
    radius,
    {
      stroke: colors,
      width: 99,
      opacity: keys([0, 0.45], [89, 0.45], [190, 0.88, linear]),
      drawn: [0, keys([0, 0], [200, 1, linear])],
    },
    { at: center },
  ),
  group(
    {
      at: center,
      rotate: keys([0, 0], [200, 360, linear]),
      opacity: keys([0, 0], [25, 1], [175, 1], [200, 0]),
    },
    ellipse(50, { fill: colors }, { at: [0, -radius] }),
  ),
)
