import { Svg } from '@/platform/views/svg'
import { Heart } from './characters/Heart'

/** Looks out of the lower right corner of a bar. */
export function HeartInCorner({ width = 54, height = 50 }: { width?: number; height?: number }) {
  return (
    <Svg width={width} height={height} viewBox="0 0 54 50" preserveAspectRatio="xMaxYMax meet" aria-hidden>
      <Heart transform="translate(35 33) rotate(-14) scale(0.6)" legs={false} arms="none" look={[-1, 0]} />
    </Svg>
  )
}
