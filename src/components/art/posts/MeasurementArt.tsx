import { amber, ink, sky } from '@/assets/palette'
import { G, Path, Rect, Svg } from '@/platform/views/svg'
import { Panda } from '../characters/Panda'

/** The panda sits on the scales beside a ruler that shows how tall it has grown. */
export const MeasurementArt = () => (
  <Svg width="100%" height="100%" viewBox="0 0 170 160" aria-hidden>
    <G stroke={ink} strokeWidth={3} strokeLinecap="round" strokeLinejoin="round">
      <Rect x={126} y={6} width={26} height={146} rx={7} fill={amber} />
      <Path d="M126 26H137M126 44H133M126 62H137M126 80H133M126 98H137M126 116H133M126 134H137" fill="none" />
      <Path d="M18 134H110C115 134 118 138 117 143L115 152H13L11 143C10 138 13 134 18 134Z" fill={sky} />
    </G>
    <Panda transform="translate(64 58) scale(0.86)" mood="joyful" arms="up" />
  </Svg>
)
