/*
 * Draws a white microphone on an accent-coloured disc as wide as the 75-unit frame. `surface`
 * comes last, so a caller's size replaces the default while the shapes scale along.
 */
import { Circle, Path, Rect, Svg, type SvgProps } from '@/platform/views/svg'
import { accentDefault, white } from '../../tokens/colors'

export const MicroIcon = (surface: SvgProps) => (
  <Svg width={75} height={75} viewBox="0 0 75 75" aria-hidden {...surface}>
    <Circle cx={37.5} cy={37.5} r={37.5} fill={accentDefault} />
    <Rect x={32} y={21.6} width={11} height={20.4} rx={5.5} fill={white} />
    <Path
      d="M27.4 35.3c0 13.7 20.2 13.7 20.2 0M37.5 45.9v7.1M31.8 53h11.4"
      fill="none"
      stroke={white}
      strokeWidth={2.9}
      strokeLinecap="round"
    />
  </Svg>
)
