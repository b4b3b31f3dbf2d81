/*
 * Builds a loop of 135 frames in which a panda with headphones sways while three notes rise around
 * it. Each note lives for 60 frames from its start, so the last one, started at 67, is gone at
 * 127, before the loop begins again. The headband is one curve stroked twice, ink at 13 and lilac
 * at 7.4, which leaves an ink edge of 2.8 on both sides.
 */
import { amber, ink, lavender, lilac, rose, sky, white } from '../palette'
import { both, laugh, line } from './characters/face'
import { pandaHead } from './characters/panda'
import { animation, ellipse, group, keys, overshoot, path, slowIn } from './lottie'

/** Comes up from the headphones, rocks, swells and fades. */
const note = (start: number, [x, y]: readonly [number, number], fill: string, isDouble: boolean) =>
  group(
    {
      at: keys([start, [x, y + 46]], [start + 16, [x, y], overshoot], [start + 60, [x, y - 26]]),
      rotate: keys([start, -12], [start + 15, 12], [start + 30, -12], [start + 45, 12], [start + 60, -6]),
      scale: keys([start, 0], [start + 12, 2.2, overshoot], [start + 44, 2.3], [start + 60, 2.6]),
      opacity: keys([start + 46, 1], [start + 60, 0, slowIn]),
    },
    path(isDouble ? 'M-10 16L-10 -16L14 -22L14 10' : 'M4 16L4 -20C8 -10 18 -12 16 0', line),
    ...(isDouble
      ? [ellipse([7, 5.5], { fill, ...line }, { at: [-16, 17] }), ellipse([7, 5.5], { fill, ...line }, { at: [8, 11] })]
      : [ellipse([7.5, 6], { fill, ...line }, { at: [-2, 17] })]),
  )

/**
 * Frames at which the head is by turns at height 318 and 330. The count is odd, so the first and
 * the last beat share a height and the loop closes without a jump; adding a single beat would
 * break that.
 */
const beats = [1, 18, 35, 52, 69, 86, 103, 120, 135] as const

/** The panda listens and sways. */
const listener = group(
  {
    at: keys(...beats.map((frame, index) => [frame, [236, index % 2 ? 330 : 318]] as const)),
    scale: 2.5,
    rotate: keys([1, -6], [35, 6], [69, -6], [103, 6], [135, -6]),
  },
  pandaHead({}, { laughs: true, mouth: laugh({ scale: 0.85 }) }),
  path('M-53 -4C-56 -66 56 -66 53 -4', { stroke: ink, width: 13 }),
  path('M-53 -4C-56 -66 56 -66 53 -4', { stroke: lilac, width: 7.4 }),
  ...both((side) =>
    group(
      { at: [54 * side, 5], rotate: 4 * side },
      ellipse([10, 17], { fill: lilac, ...line }),
      ellipse([5, 10], { fill: white, opacity: 0.4 }, { at: [2 * side, 0] }),
    ),
  ),
)

/** Somebody listens to a recording. */
export const AudioNoteAnimation = animation(
  { width: 500, height: 500, from: 1, frames: 135 },
  ellipse([214, 186], { fill: lavender, opacity: 0.5 }, { at: [250, 290] }),
  note(8, [96, 170], rose, false),
  note(38, [404, 150], amber, true),
  note(67, [250, 96], sky, false),
  listener,
)
