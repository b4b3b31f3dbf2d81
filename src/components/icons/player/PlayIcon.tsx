/*
 * Draws a rounded triangle in the same 25-unit frame and default colour as PauseIcon, so either
 * can replace the other.
 */
import { Path, Svg, type SvgProps } from '@/platform/views/svg'
import { txtIcnDefault } from '../../tokens/colors'

export const PlayIcon = ({ fill = txtIcnDefault, ...surface }: SvgProps) => (
  <Svg width={25} height={25} viewBox="0 0 25 25" fill={fill} aria-hidden {...surface}>
    <Path d="M6 5.7v13.6c0 1.5 1.6 2.4 2.9 1.6l11-6.8c1.2-.7 1.2-2.5 0-3.2l-11-6.8C7.6 3.3 6 4.2 6 5.7Z" />
  </Svg>
)
