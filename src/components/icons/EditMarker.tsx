import { Circle, Path, Svg, type SvgProps } from '@/platform/views/svg'
import { accentDefault, white } from '../tokens/colors'

/** Says that the picture on whose rim it stands can be changed. */
export const EditMarker = (surface: SvgProps) => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" aria-hidden {...surface}>
    <Circle cx={12} cy={12} r={11} fill={accentDefault} stroke={white} strokeWidth={2} />
    <Path
      d="M7.5 16.5v-2.25l6.4-6.4a1.3 1.3 0 0 1 1.9 0l.35.35a1.3 1.3 0 0 1 0 1.9l-6.4 6.4H7.5Z"
      stroke={white}
      strokeWidth={1.5}
      strokeLinejoin="round"
    />
  </Svg>
)
