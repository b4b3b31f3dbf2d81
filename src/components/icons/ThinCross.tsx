import { Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from './LineDrawing'

/** The cross that closes a screen or, `small`, a part of one. `fill` is the colour of its bars. */
export function ThinCross({ fill, small = false, ...surface }: SvgProps & { small?: boolean }) {
  return (
    <LineDrawing stroke={fill} {...surface}>
      <Path d={small ? 'm10 10 8 8m0-8-8 8' : 'm8.5 8.5 11 11m0-11-11 11'} />
    </LineDrawing>
  )
}
