/*
 * Draws a still cloud and an arrow that rises into it twice in 60 frames, once for each of two
 * colours. The arrow fades in over 3 frames and out over the last 3 of its 15, so its jump back to
 * the bottom isn't seen.
 */
import { ink, white } from '../../palette'
import { animation, group, keys, path, slowOut } from '../lottie'

const cloud =
  'M850 712L800 712C722 712 668 655 668 582C668 512 718 460 784 452C802 376 868 330 946 330C1038 330 1106 386 1124 462C1196 466 1252 518 1252 586C1252 658 1200 712 1130 712L1070 712'

/** An arrow rises into a cloud, twice a turn. The first frame shows the cloud alone. */
function rising(stroke: string) {
  const line = { stroke, width: 58 }
  // The arrow's path has its tip at 0, 0, so these positions are where the tip is on the canvas:
  // from y 760 up to 570.
  const arrow = (start: number) =>
    group(
      {
        at: keys([start, [960, 760]], [start + 15, [960, 570], slowOut]),
        opacity: keys([start, 0], [start + 3, 1], [start + 12, 1], [start + 15, 0]),
      },
      path('M0 180L0 0M-82 82L0 0L82 82', line),
    )
  return animation({ width: 1920, height: 1080, frames: 60 }, path(cloud, line), arrow(5), arrow(35))
}

export const UploadBlackAnimation = rising(ink)
export const UploadWhiteAnimation = rising(white)
