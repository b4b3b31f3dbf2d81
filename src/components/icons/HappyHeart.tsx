/*
 * Shows the happy Heart without arms or legs.
 */
import { Svg, type SvgProps } from '@/platform/views/svg'
import { Heart } from '../art/characters/Heart'

/**
 * The box starts at (-48, -40), so the drawing's origin lies well inside it, not in a corner.
 */
export const HappyHeart = (surface: SvgProps) => (
  <Svg width={60} height={48} viewBox="-48 -40 96 78" aria-hidden {...surface}>
    <Heart mood="happy" arms="none" legs={false} />
  </Svg>
)
