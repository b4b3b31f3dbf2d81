/*
 * Draws three dots of radius 2 in a row, which take their colour from the `fill` of the frame.
 */
import { Circle, Svg, type SvgProps } from '@/platform/views/svg'
import { txtIcnDefault } from '../../tokens'

export function ThreeDotsIcon({ fill = txtIcnDefault, ...surface }: SvgProps) {
  return (
    <Svg width={19} height={4} viewBox="0 0 19 4" fill={fill} aria-hidden {...surface}>
      {[2.5, 9.5, 16.5].map((x) => (
        <Circle key={x} cx={x} cy={2} r={2} />
      ))}
    </Svg>
  )
}
