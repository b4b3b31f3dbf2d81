/*
 * Plays an envelope that hops, opens, sends off a heart and closes again. It is split into a back
 * and a front so that the heart can start between them. Both halves use the same hops and
 * therefore move as one. The flap exists twice, once in each half, and the two copies take turns.
 */
import { heart } from '../outlines'
import { cream, ink, lavender, lilac, rose, white } from '../palette'
import { cheeks, eyes, laugh, line } from './characters/face'
import { animation, ellipse, group, keys, overshoot, path, rectangle, slowIn, slowOut } from './lottie'

/** The hops of the envelope, around the middle of its lower edge. */
const hops = {
  at: keys(
    [11, [227, 440]],
    [17, [227, 440]],
    [25, [227, 392], slowOut],
    [33, [227, 440], slowIn],
    [39, [227, 440]],
    [47, [227, 380], slowOut],
    [55, [227, 440], slowIn],
  ),
  scale: keys(
    [11, [1, 1]],
    [17, [1.08, 0.88]],
    [25, [0.95, 1.07]],
    [33, [1.08, 0.88]],
    [39, [1.06, 0.9]],
    [47, [0.95, 1.07]],
    [55, [1.08, 0.88]],
    [62, [1, 1], overshoot],
  ),
} as const

/**
 * Hangs down from its hinge at y 0, so scaling its height to -1 folds it upwards around that edge.
 */
const flap = 'M-128 0L-18 92C-6 102 6 102 18 92L128 0Z'

/**
 * This flap is flat until frame 52, the frame in which the front one has folded away, and then
 * grows upwards. It is flat again at 112, when the front one starts to close. Shifting one set of
 * keys without the other would show two flaps or none.
 */
const back = group(
  hops,
  group(
    { at: [0, -174], scale: keys([52, [1, 0]], [57, [1, -1], slowOut], [108, [1, -1]], [112, [1, 0]]) },
    path(flap, { fill: lavender, stroke: ink, width: 5 }),
  ),
  rectangle([256, 150], 24, { fill: '#C1A9E2', stroke: ink, width: 5 }, { at: [0, -100] }),
)

/**
 * The face belongs to this half and is painted before the flap, so the closed flap hangs over
 * whatever it reaches.
 */
const front = group(
  hops,
  path('M-130 -176L-130 -26C-130 -10 -120 0 -104 0L104 0C120 0 130 -10 130 -26L130 -176L18 -84C6 -74 -6 -74 -18 -84Z', {
    fill: cream,
    stroke: ink,
    width: 5,
  }),
  path('M130 -176L130 -26C130 -10 120 0 104 0L50 0C96 -8 114 -44 116 -160Z', { fill: lilac, opacity: 0.2 }),
  group(
    { at: [0, -46], scale: 1.7 },
    cheeks(27, 7),
    eyes({ reach: 16, closed: 'laughing' }),
    laugh({ at: [0, 6], scale: 0.8 }),
  ),
  group(
    { at: [0, -174], scale: keys([47, [1, 1]], [52, [1, 0], slowIn], [112, [1, 0]], [117, [1, 1], slowOut]) },
    path(flap, { fill: lavender, stroke: ink, width: 5 }),
  ),
)

/**
 * Starts at y 300, behind the front pocket, and stays at size 0 until frame 54, when the flap is
 * opening. It leaves with its middle 60 units above the upper edge.
 */
const flight = group(
  {
    at: keys(
      [52, [227, 300]],
      [68, [227, 196], slowOut],
      [84, [262, 150]],
      [104, [196, 76]],
      [120, [236, -60], slowIn],
    ),
    scale: keys([54, 0], [56, 1.1], [68, 1.5, overshoot], [104, 1.3], [120, 1]),
    rotate: keys([64, 0], [84, 14], [104, -12], [120, 6]),
  },
  path(heart, { fill: rose, ...line }),
  path('M-34 -15C-33 -23 -28 -28.5 -21 -29.5', { stroke: white, width: 4, opacity: 0.7 }),
)

/**
 * Drifts 50 up and 18 away from the middle line at 227: from x 140 to 122, from 318 to 336. It
 * lives 24 frames, so a start after 99 would be cut off by the end at 123.
 */
const spark = (start: number, x: number, y: number, size: number, fill: string) =>
  path(
    heart,
    { fill },
    {
      at: keys([start, [x, y]], [start + 24, [x + (x > 227 ? 18 : -18), y - 50], slowOut]),
      scale: keys([start, 0], [start + 8, size, overshoot], [start + 24, 0, slowIn]),
    },
  )

/** An envelope hops for joy, opens and lets its heart fly. */
export const InviteSentAnimation = animation(
  { width: 454, height: 525, from: 11, frames: 123 },
  ellipse(
    [120, 12],
    { fill: ink, opacity: 0.14 },
    { at: [227, 446], scale: keys([17, 1], [25, 0.8], [33, 1], [39, 1], [47, 0.76], [55, 1]) },
  ),
  back,
  flight,
  front,
  spark(58, 140, 220, 0.34, white),
  spark(62, 318, 210, 0.4, lavender),
  spark(74, 150, 140, 0.28, lavender),
  spark(82, 330, 120, 0.3, white),
)
