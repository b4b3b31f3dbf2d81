/*
 * Shows one gem in its default look; callers may resize it.
 */
import { Svg, type SvgProps } from '@/platform/views/svg'
import { Gem } from '../things/Gem'

export const GemIcon = (surface: SvgProps) => (
  <Svg width={40} height={40} viewBox="-20 -18.5 40 40" aria-hidden {...surface}>
    <Gem />
  </Svg>
)
