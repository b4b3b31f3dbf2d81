/*
 * Gives a heart and a star the same kind of face. Each is painted as fill, highlight and outline,
 * with the face on top in a group of its own. The star's face is scaled down and its eyes stand
 * closer together to fit the narrower middle. A look without a colour falls back to rose or amber.
 */
import { heartShade, heart as outline, star as starOutline } from '../../outlines'
import { amber, lilac, rose, white } from '../../palette'
import { group, path, type Transform } from '../lottie'
import { cheeks, eyes, laugh, line, smile } from './face'

interface Look {
  color?: string
  lids?: Transform['scale']
  /**
   * Laughing and asleep replace the open eyes with curves, so lids no longer matter then.
   */
  mood?: 'happy' | 'laughing' | 'asleep'
}

/**
 * Returns a list, not a group, so that the caller can spread it after the cheeks and paint eyes
 * and mouth above them.
 */
const features = (reach: number, { lids, mood = 'happy' }: Look) => [
  eyes({ reach, lids, closed: mood === 'happy' ? undefined : mood }),
  mood === 'laughing' ? laugh({ at: [0, 9], scale: 0.9 }) : smile({ at: [0, 10] }),
]

/** The heart with its face, around its middle. */
export const heartCharacter = (place: Transform, { color = rose, ...look }: Look = {}) =>
  group(
    place,
    path(outline, { fill: color }),
    path(heartShade, { fill: lilac, opacity: 0.3 }),
    path('M-34 -15C-33 -23 -28 -28.5 -21 -29.5M-34 -7.5L-34 -7', { stroke: white, width: 4, opacity: 0.7 }),
    path(outline, line),
    group({ at: [0, -6] }, cheeks(25, 14), ...features(14, look)),
  )

/** The star with its face. */
export const starCharacter = (place: Transform, look: Look = {}) =>
  group(
    place,
    path(starOutline, { fill: look.color ?? amber }),
    path('M-30 -10.5L-12.5 -13L-5 -28', { stroke: white, width: 4, opacity: 0.7 }),
    path(starOutline, line),
    group({ at: [0, -2], scale: 0.86 }, cheeks(21, 12), ...features(11.5, look)),
  )
