/*
 * Shows a bird that hovers with a heart while smaller shapes rise and fade. The bird and its heart
 * follow separate keys that bob at nearly the same frames, so the heart seems carried; moving one
 * path means moving the other. Both return at frame 178 to where they were at 0, which lets the
 * drawing repeat without a jump. The last rising heart starts at 106 and needs 70 frames, so it is
 * gone at 176.
 */
import { heart, star } from '../outlines'
import { amber, lavender, rose } from '../palette'
import { flyingBird } from './characters/bird'
import { heartCharacter } from './characters/heart'
import { animation, keys, path, slowOut } from './lottie'

/** Rises out of the bird's heart and is gone. */
const rising = (
  shape: string,
  fill: string,
  start: number,
  from: readonly [number, number],
  to: readonly [number, number],
) =>
  path(
    shape,
    { fill },
    {
      at: keys([start, from], [start + 70, to, slowOut]),
      scale: keys([start, 0.06], [start + 24, 0.2], [start + 70, 0.14]),
      opacity: keys([0, 0], [start, 0], [start + 12, 1], [start + 46, 1], [start + 70, 0]),
      rotate: keys([start, -16], [start + 35, 14], [start + 70, -8]),
    },
  )

/**
 * Pairs of frame and wing value, 15 frames apart: [0, -8], [15, 16], [30, -8] and so on up to
 * [165, 16].
 */
const beats = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11].map((beat) => [beat * 15, beat % 2 ? 16 : -8] as const)

/** A bird brings somebody a heart. */
export const SharingAnimation = animation(
  { width: 345, height: 230, frames: 178 },
  rising(heart, rose, 8, [268, 112], [238, 62]),
  rising(star, amber, 46, [276, 112], [252, 50]),
  rising(heart, lavender, 82, [268, 112], [232, 84]),
  rising(heart, rose, 106, [312, 110], [330, 56]),
  flyingBird(
    {
      at: keys([0, [292, 86]], [44, [289, 79]], [89, [293, 85]], [133, [290, 78]], [178, [292, 86]]),
      scale: 0.62,
      rotate: keys([0, -3], [89, 3], [178, -3]),
    },
    { wings: keys(...beats), look: keys([0, [-1.6, 0.6]], [60, [-1.6, 0.6]], [72, [0.6, 1]], [178, [-1.6, 0.6]]) },
  ),
  heartCharacter(
    {
      at: keys([0, [292, 121]], [48, [288, 113]], [93, [293, 120]], [137, [289, 112]], [178, [292, 121]]),
      scale: 0.34,
      rotate: keys([0, 6], [89, -6], [178, 6]),
    },
    { lids: keys([0, [1, 1]], [100, [1, 1]], [103, [1, 0.1]], [106, [1, 1]], [178, [1, 1]]) },
  ),
)
