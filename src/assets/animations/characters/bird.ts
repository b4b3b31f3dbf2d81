/*
 * Draws a bird from flat shapes whose motion is handed in by the caller. The body is filled first,
 * then belly, shade and highlight go on, and its outline is drawn again over their edges. Face and
 * wings come last, so the wings pass in front of the body. One wing is drawn for the right side
 * and mirrored for the left by a scale of -1.
 */
import { birdBody } from '../../outlines'
import { amber, cream, ink, lilac, sky, white } from '../../palette'
import { group, type Moving, type Point, path, type Transform } from '../lottie'
import { both, cheeks, eyes, line } from './face'

interface Flight {
  /**
   * Shifts only the white highlights within the eyes; left out, they stay centred.
   */
  look?: Moving<Point>
  /** The turn of the raised wings, from the bird's side outwards. */
  wings: Moving<number>
}

/** The bird in the air, around its middle. */
export const flyingBird = (place: Transform, { look, wings }: Flight) =>
  group(
    place,
    path('M-9 32L-9 42M9 32L9 42M-14 43L-4 43M4 43L14 43', line),
    path('M28 20C38 18 46 10 50 4C52 16 46 30 30 32Z', { fill: sky, ...line }),
    path('M-3 -35C-8 -42 -4 -47 0 -44C2 -48 8 -46 4 -36', { fill: sky, ...line }),
    path(birdBody, { fill: sky }),
    path('M0 10C14 6 27 12 27 20C27 30 14 34 0 34C-14 34 -27 30 -27 20C-27 12 -14 6 0 10Z', { fill: cream }),
    path('M22 -29C32 -22 37 -10 36 2C35 24 20 34.5 0 34.5C18 30 28 18 28 -2C28 -13 26 -22 22 -29Z', {
      fill: lilac,
      opacity: 0.25,
    }),
    path('M-25 -15C-22 -23 -17 -27 -11 -28.5', { stroke: white, width: 4, opacity: 0.7 }),
    path(birdBody, line),
    group(
      { at: [0, -7] },
      cheeks(24, 10),
      eyes({ reach: 14, look }),
      path('M-6 4C-3 0 3 0 6 4C4 10 1.5 12 0 12C-1.5 12 -4 10 -6 4Z', { fill: amber, stroke: ink, width: 2.4 }),
    ),
    ...both((side) =>
      group(
        { scale: [side, 1] },
        group(
          { at: [28, 6], around: [28, 6], rotate: wings },
          path('M27 12C40 10 58 -6 58 -26C46 -28 34 -20 30 -4', { fill: sky, ...line }),
        ),
      ),
    ),
  )
