import { Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from './LineDrawing'

/** The back arrow. `fill` is the colour of its line. */
export function ThinArrow({ fill, ...surface }: SvgProps) {
  return (
    <LineDrawing stroke={fill} {...surface}>
      <Path d="M16.5 7.5 10 14l6.5 6.5" />
    </LineDrawing>
  )
}
