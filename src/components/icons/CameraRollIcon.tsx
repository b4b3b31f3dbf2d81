/*
 * Draws two slanted-off photo edges above a framed landscape, on LineDrawing's default grid of 28.
 */
import { Circle, Path, Rect, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from './LineDrawing'

/** A pile of photos. */
export function CameraRollIcon({ fill: _, ...surface }: SvgProps) {
  // `fill` is left out because LineDrawing would hand it to the Svg, where it would flood the
  // shapes. Stroke and width come after the spread, so a caller can't change them.
  return (
    <LineDrawing {...surface} stroke="#022F40" strokeWidth={1.5}>
      <Path d="M9.5 4.5h9M7 7.75h14" />
      <Rect x={4} y={11} width={20} height={13} rx={3} />
      <Path d="m4.5 21.5 4.6-4.3a1.6 1.6 0 0 1 2.2 0l2.4 2.3 1.9-1.7a1.6 1.6 0 0 1 2.1 0l5.6 4.9" />
      <Circle cx={19} cy={14.75} r={1.1} />
    </LineDrawing>
  )
}
