/*
 * Two small drawings built from the same Heart character, one with three hearts and one with a
 * single heart. Their width and view box are fixed and only the height comes from the caller; an
 * SVG keeps its proportions by default, so another height does not distort them.
 */
import Svg from 'react-native-svg'
import { Heart } from '@/components/art/characters/Heart'
import { albm4, albm5 } from '@/components/tokens'

/** Everybody is there. */
export function GroupOfHearts({ height }: { height: number }) {
  // What comes later is painted over what came before, so the middle heart has to stay last to
  // stand in front of the two smaller ones.
  return (
    <Svg width={120} height={height} viewBox="-106 -46 212 86" aria-hidden>
      <Heart mood="joyful" color={albm5} transform="translate(-56 8) rotate(-8) scale(0.8)" />
      <Heart mood="happy" color={albm5} transform="translate(58 8) rotate(8) scale(0.8)" />
      <Heart mood="joyful" arms="up" transform="translate(0 2)" />
    </Svg>
  )
}

/** One that only looks in. */
export function HeartInCorner({ height }: { height: number }) {
  return (
    <Svg width={54} height={height} viewBox="-50 -44 86 80" aria-hidden>
      <Heart mood="happy" look={[-1, 0]} color={albm4} transform="translate(10 16) rotate(-14)" />
    </Svg>
  )
}
