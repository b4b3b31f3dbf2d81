import { Circle, Path, type SvgProps } from '@/platform/views/svg'
import { bgDefault } from '../../tokens'
import { LineDrawing } from '../LineDrawing'

/** `fill` is the colour of the disc; the cross stays dark. */
export function CrossIcon({ fill = bgDefault }: SvgProps) {
  return (
    <LineDrawing>
      <Circle cx={14} cy={14} r={14} fill={fill} stroke="none" />
      <Path d="m10 10 8 8m0-8-8 8" />
    </LineDrawing>
  )
}
