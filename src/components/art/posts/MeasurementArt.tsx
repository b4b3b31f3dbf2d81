import Svg, { G, Path, Rect, type SvgProps } from 'react-native-svg'
import { star } from '@/assets/outlines'
import { amber, cream, ink, lavender, rose, white } from '@/assets/palette'
import { Panda } from '../characters/Panda'

/** The panda on its scales, beside the ruler that shows how tall it has grown. */
export const MeasurementArt = (surface: SvgProps) => (
  <Svg width={140} height={120} viewBox="0 0 140 120" aria-hidden {...surface}>
    <G stroke={ink} strokeWidth={2.8} strokeLinecap="round" strokeLinejoin="round">
      <Ruler transform="translate(28 60)" />
      <Path d="M54 104H122C126 104 128 107 128 110V113H48V110C48 107 50 104 54 104Z" fill={lavender} />
      <Rect x={56} y={96} width={64} height={9} rx={4} fill={white} />
    </G>
    <Panda transform="translate(88 45) scale(0.62)" mood="joyful" arms="up" />
    <Path d={star} fill={amber} stroke={ink} strokeWidth={9} transform="translate(126 24) rotate(12) scale(0.24)" />
  </Svg>
)

/** A ruler alone, for small places. */
export const RulerArt = (surface: SvgProps) => (
  <Svg width={100} height={100} viewBox="0 0 100 100" aria-hidden {...surface}>
    <G
      transform="translate(50 50) rotate(40) scale(0.9)"
      stroke={ink}
      strokeWidth={3.4}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      <Ruler />
    </G>
    <Path d={star} fill={rose} stroke={ink} strokeWidth={11} transform="translate(26 26) rotate(-12) scale(0.3)" />
  </Svg>
)

const Ruler = ({ transform }: { transform?: string }) => (
  <G transform={transform}>
    <Rect x={-13} y={-52} width={26} height={104} rx={6} fill={amber} />
    <Path d="M-13 -38H-1M-13 -25H-6M-13 -12H-1M-13 1H-6M-13 14H-1M-13 27H-6M-13 40H-1" fill="none" />
    <Path d="M7 -44V44" fill="none" stroke={cream} opacity={0.8} />
  </G>
)
