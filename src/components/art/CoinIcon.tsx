import { amber, ink, rose, white } from '@/assets/palette'
import { Circle, G, Path, Svg, type SvgProps } from '@/platform/views/svg'

/** The coin of the gems. */
export const CoinIcon = (surface: SvgProps) => (
  <Svg width={34} height={34} viewBox="0 0 68 68" aria-hidden {...surface}>
    <Circle cx={34} cy={36} r={29} fill="#E59A3C" stroke={ink} strokeWidth={4} />
    <Circle cx={34} cy={32} r={29} fill={amber} stroke={ink} strokeWidth={4} />
    <Circle cx={34} cy={32} r={21.5} fill="#FFD68F" />
    <G stroke={ink} strokeWidth={3.4} strokeLinejoin="round" strokeLinecap="round">
      <Path d="M25 20H43L50 29L34 47L18 29Z" fill={rose} />
      <Path d="M18 29H50M27 29L34 45L41 29L34 20Z" fill="none" strokeWidth={2.4} />
    </G>
    <Path d="M11 27C13 19 18 13 25 10" fill="none" stroke={white} strokeWidth={4} strokeLinecap="round" opacity={0.8} />
  </Svg>
)
