import { Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from './LineDrawing'

/** Points down; whoever opens a section with it turns it. */
export function ArrowChevron({ width, height, ...surface }: SvgProps) {
  return (
    <LineDrawing strokeWidth={1.5} width={width || 24} height={height || 24} {...surface}>
      <Path d="m8 11.5 6 6 6-6" />
    </LineDrawing>
  )
}
