/*
 * Draws a camera in lines, white and 24 by 24 unless told otherwise.
 */
import { Circle, Path, type SvgProps } from '@/platform/views/svg'
import { white } from '../tokens'
import { LineDrawing } from './LineDrawing'

/** `fill` is the colour of its lines. */
export function SmallCameraIcon({ fill = white, width = 24, height = 24, ...surface }: SvgProps) {
  // The grid stays at 28, so at the default size the lines come out at 1.75 × 24 / 28 = 1.5. The
  // path of length .01 shows as a dot through its round ends.
  return (
    <LineDrawing {...surface} width={width} height={height} stroke={fill} strokeWidth={1.75}>
      <Path d="M4 11.5A2.5 2.5 0 0 1 6.5 9h2.2a1.5 1.5 0 0 0 1.3-.75l1-1.75A1.5 1.5 0 0 1 12.3 5.75h3.4a1.5 1.5 0 0 1 1.3.75l1 1.75a1.5 1.5 0 0 0 1.3.75h2.2a2.5 2.5 0 0 1 2.5 2.5v8.25a2.5 2.5 0 0 1-2.5 2.5h-15a2.5 2.5 0 0 1-2.5-2.5Z" />
      <Circle cx={14} cy={15.25} r={4} />
      <Path d="M20.75 12.25h.01" strokeWidth={2} />
    </LineDrawing>
  )
}
