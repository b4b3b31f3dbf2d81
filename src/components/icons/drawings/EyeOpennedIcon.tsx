/*
 * Draws an open eye whose size and stroke the caller may set.
 */
import { Circle, Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from '../LineDrawing'

/**
 * `fill` is dropped, or it would colour in the eye's outline.
 */
export function EyeOpennedIcon({ fill: _, ...surface }: SvgProps) {
  return (
    <LineDrawing {...surface}>
      <Path d="M3.5 14C6 9.2 9.7 6.75 14 6.75S22 9.2 24.5 14c-2.5 4.8-6.2 7.25-10.5 7.25S6 18.8 3.5 14Z" />
      <Circle cx={14} cy={14} r={3.25} />
    </LineDrawing>
  )
}
