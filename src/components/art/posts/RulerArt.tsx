import { star } from '@/assets/outlines'
import { amber, ink, rose } from '@/assets/palette'
import { G, Path, Rect, Svg, type SvgProps } from '@/platform/views/svg'

/** Stands for measurements in small places. */
export const RulerArt = (surface: SvgProps) => (
  <Svg width={100} height={100} viewBox="0 0 100 100" aria-hidden {...surface}>
    <G stroke={ink} strokeLinecap="round" strokeLinejoin="round">
      <G transform="translate(50 50) rotate(40) scale(0.9)" strokeWidth={3.4}>
        <Rect x={-13} y={-52} width={26} height={104} rx={6} fill={amber} />
        <Path d="M-13 -38H-1M-13 -25H-6M-13 -12H-1M-13 1H-6M-13 14H-1M-13 27H-6M-13 40H-1" fill="none" />
      </G>
      <Path d={star} fill={rose} strokeWidth={11} transform="translate(26 26) rotate(-12) scale(0.3)" />
    </G>
  </Svg>
)
