/*
 * Draws two rows of grey dashes, like words, on LineDrawing.
 */
import { Path } from '@/platform/views/svg'
import { btnDisabled } from '../../tokens'
import { LineDrawing } from '../LineDrawing'

/** Stands for lines of text. */
export function SkeletonTextIcon() {
  // Round ends add 2.5 to each dash, so a gap of 10 looks 5 wide.
  return (
    <LineDrawing width={167} height={16} viewBox="0 0 167 16" stroke={btnDisabled} strokeWidth={5}>
      <Path d="M2.5 2.5h24m10 0h15m10 0h36m10 0h18m10 0h28.5M2.5 13.5h34m10 0h22m10 0h40" />
    </LineDrawing>
  )
}
