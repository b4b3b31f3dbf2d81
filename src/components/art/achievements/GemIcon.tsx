import Svg, { Path, type SvgProps } from 'react-native-svg'
import { ink, rose, white } from '@/assets/palette'

/** One gem. */
export const GemIcon = (surface: SvgProps) => (
  <Svg width={40} height={40} viewBox="0 0 40 40" aria-hidden {...surface}>
    <Path d="M11 6H29L37 16L20 36L3 16Z" fill={rose} />
    <Path d="M11 6H29L26 16H14Z" fill={white} opacity={0.55} />
    <Path d="M3 16L11 6L14 16Z" fill={white} opacity={0.3} />
    <Path d="M14 16H26L20 36Z" fill={white} opacity={0.18} />
    <Path
      d="M11 6H29L37 16L20 36L3 16ZM3 16H37M14 16L20 35L26 16L20 6Z"
      fill="none"
      stroke={ink}
      strokeWidth={1.9}
      strokeLinejoin="round"
    />
  </Svg>
)
