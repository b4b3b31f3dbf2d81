/*
 * Draws two arcs with arrowheads that chase each other in a circle; 40 is both the grid and the
 * default size.
 */
import { Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from '../LineDrawing'

export function UpdateIcon({ width = 40, height = 40, ...surface }: SvgProps) {
  return (
    <LineDrawing grid={40} strokeWidth={2.75} width={width} height={height} {...surface}>
      <Path d="M9.5 18.5a10.75 10.75 0 0 1 19.75-4.25M29.75 8v6.5h-6.5M30.5 21.5a10.75 10.75 0 0 1-19.75 4.25M10.25 32v-6.5h6.5" />
    </LineDrawing>
  )
}
