/*
 * Offers three small cards for waiting: a swaying baby's head, a swaying camera, and a series of
 * six sketches that take turns. They share a size, a length of 40 frames and the three dots at the
 * bottom, which one function adds to whatever sketch it is given. All motion has to fit into those
 * 40 frames.
 */
import { heart, star } from '../../outlines'
import { amber, blush, cream, grey, ink, lavender, lilac, rose, sky, white } from '../../palette'
import { babyHead } from '../characters/child'
import { animation, ellipse, group, keys, linear, overshoot, path, rectangle, slowIn } from '../lottie'

/** Three dots pop in and out, from left to right. */
const dots = [0, 1, 2].map((index) =>
  ellipse(
    3.6,
    { fill: ink },
    {
      at: [39.5 + index * 14, 158],
      scale: keys(
        [1 + index * 4, 0],
        [4 + index * 4, 1],
        [5 + index * 4, 1.1],
        [7 + index * 4, 1],
        [21 + index * 6, 1],
        [22 + index * 6, 1.1],
        [25 + index * 6, 0, slowIn],
      ),
    },
  ),
)

/**
 * The dots come last and lie above the sketch. The third has shrunk away at frame 37, so each
 * round starts with none.
 */
const card = (...sketch: object[]) => animation({ width: 107, height: 181, frames: 40 }, ...sketch, ...dots)
const line = { stroke: ink, width: 2.2 }
/**
 * Begins and ends at -5, so the swing carries on smoothly into the next round.
 */
const sway = keys([0, -5], [20, 5], [40, -5])

export const ShufflePlaceholderAnimation1 = card(babyHead({ at: [53, 74], scale: 0.66, rotate: sway }))

export const ShufflePlaceholderAnimation2 = card(
  group(
    { at: [53, 74], rotate: sway },
    rectangle([16, 10], 4, { fill: grey, ...line }, { at: [-12, -23] }),
    rectangle([60, 42], 9, { fill: '#E4E2ED', ...line }),
    ellipse(14, { fill: sky, ...line }),
    ellipse(7, { fill: white, ...line }, { scale: keys([0, 1], [18, 1], [21, 0.3], [25, 1], [40, 1]) }),
    ellipse(2.4, { fill: ink }, { at: [21, -12] }),
  ),
)

/** Shown one after the other. */
const sketches = [
  path(heart, { fill: rose, stroke: ink, width: 3.6 }, { scale: 0.62 }),
  group(
    {},
    path('M0 24C-4 34 4 40 0 48', line),
    ellipse([18, 22], { fill: lilac, ...line }),
    path('M-10 -6C-9 -11 -7 -14 -3 -15', { stroke: white, width: 3 }),
  ),
  path(star, { fill: blush, stroke: ink, width: 3.6 }, { scale: 0.64 }),
  group(
    {},
    path('M-18 2L18 2L11 28L-11 28Z', { fill: lavender, ...line }),
    path('M-22 2C-26 -10 -14 -14 -12 -14C-10 -26 10 -26 12 -14C14 -14 26 -10 22 2Z', { fill: rose, ...line }),
    ellipse(4, { fill: amber, ...line }, { at: [0, -26] }),
  ),
  group(
    {},
    rectangle([26, 38], 9, { fill: cream, ...line }, { at: [0, 10] }),
    path('M-13 12L13 12L13 20C13 26 9 29 4 29L-4 29C-9 29 -13 26 -13 20Z', { fill: blush, ...line }),
    rectangle([18, 8], 3, { fill: lilac, ...line }, { at: [0, -13] }),
    path('M-5 -17C-5 -28 5 -28 5 -17Z', { fill: rose, ...line }),
  ),
  group(
    {},
    path('M0 8L0 32', { stroke: ink, width: 8 }),
    path('M0 10L0 30', { stroke: white, width: 3.4 }),
    ellipse(17, { fill: lilac, ...line }, { at: [0, -8] }),
    path(heart, { fill: white }, { at: [0, -7], scale: 0.2 }),
  ),
]

export const ShufflePlaceholderAnimation3 = card(
  ...sketches.map((sketch, index) => {
    // Rounded bounds give the starts 0, 7, 13, 20, 27 and 33. One sketch's end is computed just as
    // the next one's start, so there is neither a gap nor an overlap of whole frames; the last
    // ends at 40.
    const start = Math.round((index * 40) / 6)
    const end = Math.round(((index + 1) * 40) / 6)
    // Neighbours swap within the same half frame: the first fades out from 6.5 to 7 while the
    // second fades in. The first has no fade-in, as it must be there at frame 0.
    const shown =
      index === 0
        ? keys([0, 1], [end - 0.5, 1], [end, 0, linear])
        : keys([start - 0.5, 0], [start, 1, linear], [end - 0.5, 1], [end, 0, linear])
    // The pop takes 4 frames and fits the shortest turn of 6. It multiplies a sketch's own scale:
    // the heart's 0.62 ends at about 0.67.
    return group({ at: [53, 74], opacity: shown, scale: keys([start, 0.86], [start + 4, 1.08, overshoot]) }, sketch)
  }),
)
