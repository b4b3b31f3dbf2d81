/*
 * Stretches a panda beside a ruler and offers the scene in two sizes, alone or on a coloured
 * ground. The panda is scaled around a point near its feet, so it grows upwards from a fixed base.
 * The sign has keys of its own at the same frames, 14, 28, 64 and 78. Nothing links the two, so a
 * change to the panda's height or timing needs a matching change to the sign.
 */
import { heart, star } from '../outlines'
import { amber, cream, ink, lavender, peach, rose, sky, white } from '../palette'
import { laugh, line } from './characters/face'
import { pandaHead, pandaSitting } from './characters/panda'
import { animation, ellipse, group, keys, overshoot, path, rectangle, slowOut } from './lottie'

/**
 * Eleven marks stand 28 apart, from -140 to 140. Even ones run from the left edge at -20 to 0, odd
 * ones stop at -8. They can be joined without separators because each begins with its own M.
 */
const ruler = group(
  { at: [96, 0] },
  rectangle([40, 330], 12, { fill: amber, ...line }),
  path(
    Array.from(
      { length: 11 },
      (_, index) => `M-20 ${-140 + index * 28}L${index % 2 ? -8 : 0} ${-140 + index * 28}`,
    ).join(''),
    line,
  ),
  path('M11 -148L11 148', { stroke: cream, width: 4, opacity: 0.8 }),
)

/** The sign on the ruler follows the top of the head. */
const sign = group(
  { at: keys([0, [70, -64]], [14, [70, -64]], [28, [70, -112], overshoot], [64, [70, -112]], [78, [70, -64]]) },
  path('M-34 0L22 0', { stroke: ink, width: 3, opacity: 0.5 }),
  path(heart, { fill: rose, stroke: ink, width: 6 }, { at: [26, 0], scale: 0.42, rotate: -90 }),
)

/** Makes itself as tall as it can. */
const panda = group(
  {
    at: [-34, 132],
    around: [0, 88],
    scale: keys(
      [0, [1.62, 1.62]],
      [14, [1.7, 1.5]],
      [28, [1.52, 1.86], overshoot],
      [64, [1.54, 1.84]],
      [78, [1.66, 1.56]],
      [86, [1.62, 1.62]],
    ),
  },
  pandaSitting(),
  path('M-21 48C-33 55 -33 65 -25 68M21 48C33 55 33 65 25 68', { stroke: ink, width: 12 }),
  pandaHead(
    { rotate: keys([0, -3], [28, 0], [64, 0], [86, -3]) },
    { laughs: true, mouth: laugh({ scale: keys([14, 0.7], [28, 1.1], [64, 1.1], [78, 0.7]) }) },
  ),
)

/**
 * Pops up while rising 24 units and is gone 38 frames after its start. The last one starts at 36
 * and ends at 74, well within the 90 frames. The outline is scaled along with the shape, so a
 * width of 7 at 0.42 looks about 2.9 wide, close to the other lines.
 */
const cheer = (start: number, [x, y]: readonly [number, number], fill: string, shape: string) =>
  path(
    shape,
    { fill, stroke: ink, width: 7 },
    {
      at: keys([start, [x, y + 24]], [start + 14, [x, y], slowOut]),
      scale: keys([start, 0], [start + 12, 0.42, overshoot], [start + 30, 0.42], [start + 38, 0]),
      rotate: keys([start, -20], [start + 38, 16]),
    },
  )

/**
 * Both animations contain the same ruler, sign and panda objects, so altering one of them in place
 * would show in both. The first cheer starts at frame 28, when the panda reaches its full height.
 */
const scene = () => [
  ruler,
  sign,
  panda,
  cheer(28, [-118, -96], amber, star),
  cheer(32, [-60, -142], rose, heart),
  cheer(36, [-128, -10], white, star),
]

/** The panda grows beside a ruler, for the foot of a form. */
export const MeasurementEditorAnimation = animation(
  { width: 290, height: 390, frames: 90 },
  group({ at: [145, 200], scale: 0.96 }, ...scene()),
)

/** The same on a ground of its own. */
export const MeasurementViewAnimation = animation(
  { width: 500, height: 500, frames: 90 },
  ellipse([226, 214], { fill: peach, opacity: 0.5 }, { at: [250, 262] }),
  ellipse([160, 16], { fill: ink, opacity: 0.12 }, { at: [250, 462] }),
  group({ at: [262, 250], scale: 1.28 }, ...scene()),
  path(
    star,
    { fill: sky, stroke: ink, width: 8 },
    { at: [72, 372], scale: 0.36, rotate: keys([0, -12], [45, 12], [90, -12]) },
  ),
  path(
    heart,
    { fill: lavender, stroke: ink, width: 8 },
    { at: [448, 92], scale: 0.36, rotate: keys([0, 10], [45, -10], [90, 10]) },
  ),
)
