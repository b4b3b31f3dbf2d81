import { Circle, Path, Svg } from '@/platform/views/svg'
import { alertDefault, white } from '../../tokens'

/** Says that something needs attention. */
export const AlertMark = () => (
  <Svg width={18} height={18} viewBox="0 0 18 18" aria-hidden>
    <Circle cx={9} cy={9} r={8} fill={alertDefault} stroke={white} strokeWidth={1.5} />
    <Path d="M9 5v4.5M9 12.6v.1" stroke={white} strokeWidth={2} strokeLinecap="round" />
  </Svg>
)
