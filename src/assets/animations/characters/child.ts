/*
 * Draws a baby as two separate pieces, a head and a sitting body, in one shared coordinate system.
 * Given the same place, they fit together, and the caller paints them in the order it needs. Moods
 * choose the eyes and mouth, while the arms turn by values from outside.
 */
import { childBody, childHead } from '../../outlines'
import { ink, lilac, white } from '../../palette'
import { ellipse, group, type Moving, path, type Transform } from '../lottie'
import { both, cheeks, eyes, laugh, line, smile } from './face'

const skin = '#FCDCC8'
const hair = '#8A5A44'

interface BabyFace {
  mood?: 'happy' | 'laughing' | 'asleep'
  /**
   * Has an effect only while the mood is happy, since closed eyes are drawn as fixed curves.
   */
  lids?: Transform['scale']
}

/** A baby's head around its middle. */
export const babyHead = (place: Transform, { mood = 'happy', lids }: BabyFace = {}) =>
  group(
    place,
    ...both((side) => ellipse(8, { fill: skin, ...line }, { at: [43 * side, 6] })),
    path(childHead, { fill: skin, ...line }),
    cheeks(27, 15),
    path('M-4 -38C-10 -46 -2 -54 4 -49C7 -46 4 -42 1 -44', { stroke: hair, width: 3.4 }),
    group(
      { at: [0, 2] },
      eyes({ reach: 15, lids, closed: mood === 'happy' ? undefined : mood }),
      mood === 'laughing' ? laugh({ at: [0, 13] }) : smile({ at: [0, 13], scale: mood === 'asleep' ? 0.7 : 1 }),
    ),
  )

interface BabyBody {
  clothes: string
  /** The turn of the raised arms. */
  arms: readonly [left: Moving<number>, right: Moving<number>]
}

/** The sitting body with raised arms, placed like the head. */
export function babySitting(place: Transform, { clothes, arms }: BabyBody) {
  // Multiplying each x by the side mirrors the curve: for -1 it runs from -19 54 to -44 44.
  const sleeve = (side: 1 | -1) => `M${19 * side} 54C${29 * side} 54 ${38 * side} 51 ${44 * side} 44`
  // Placing and turning around the same shoulder point keeps the shapes in body coordinates. The
  // left side, -1, reads the first angle and the right side the second.
  const arm = (side: 1 | -1, ...shapes: object[]) =>
    group({ at: [19 * side, 54], around: [19 * side, 54], rotate: arms[side === 1 ? 1 : 0] }, ...shapes)
  // Each arm is painted twice, with the body between. The ink stroke of 15.6 lies below, and the
  // coloured one of 10 above leaves 2.8 of ink on either side while hiding the body's outline at
  // the shoulder. Both passes need the same turn.
  return group(
    place,
    ...both((side) =>
      arm(
        side,
        ellipse(6.4, { fill: skin, ...line }, { at: [49.5 * side, 37] }),
        path(sleeve(side), { stroke: ink, width: 15.6 }),
      ),
    ),
    path(childBody, { fill: clothes, ...line }),
    ...both((side) => arm(side, path(sleeve(side), { stroke: clothes, width: 10 }))),
    path('M32 62C35 74 31 80 26 83C20 86 14 87 6 86.5C18 84 28 76 32 62Z', { fill: lilac, opacity: 0.25 }),
    ...both((side) => ellipse([12.5, 11], { fill: white, ...line }, { at: [23 * side, 82] })),
  )
}
