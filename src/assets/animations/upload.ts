/*
 * Makes the same drawing in two colours: a cloud that stands still and an arrow that passes
 * through it twice. The arrow's path already has its place on the canvas, so the group's position
 * is only an offset, from 95 below to 95 above.
 */
import { ink, white } from '../palette'
import { animation, group, keys, path } from './lottie'

const cloud =
  'M880 734L812 734C738 734 680 680 680 612C680 550 726 500 786 491C800 402 872 338 962 338C1044 338 1112 390 1136 464C1200 468 1252 528 1252 600C1252 674 1196 734 1122 734L1040 734'
const arrow = 'M960 900L960 640M884 712L960 636L1036 712'

/** An arrow rises into a cloud, twice. */
function uploading(stroke: string) {
  const line = { stroke, width: 44 }
  // Starts at 5 and 35 are half of the 60 frames apart, which keeps the rhythm even when it
  // repeats.
  const rise = (start: number) =>
    group(
      {
        at: keys([start, [0, 95]], [start + 15, [0, -95]]),
        opacity: keys([start, 0], [start + 3, 1], [start + 12, 1], [start + 15, 0]),
      },
      path(arrow, line),
    )
  return animation({ width: 1920, height: 1080, frames: 60 }, path(cloud, line), rise(5), rise(35))
}

export const UploadBlackAnimation = uploading(ink)
export const UploadWhiteAnimation = uploading(white)
