/*
 * Draws two upright bars in the `fill` of the frame; their radius, half their width, makes the
 * ends full half-circles.
 */
import { Rect, Svg, type SvgProps } from '@/platform/views/svg'
import { txtIcnDefault } from '../../tokens/colors'

export const PauseIcon = ({ fill = txtIcnDefault, ...surface }: SvgProps) => (
  <Svg width={25} height={25} viewBox="0 0 25 25" fill={fill} aria-hidden {...surface}>
    <Rect x={5} y={4.5} width={5} height={16} rx={2.5} />
    <Rect x={14} y={4.5} width={5} height={16} rx={2.5} />
  </Svg>
)
