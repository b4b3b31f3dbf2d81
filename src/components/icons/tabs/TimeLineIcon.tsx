/*
 * Draws two knots on an upright line, each with a box beside it. The line breaks at 6.5 and
 * resumes at 11.5, around a knot of radius 2.5 at 9.
 */
import { Path } from '@/platform/views/svg'
import { accentDefault } from '../../tokens'
import { LineDrawing } from '../LineDrawing'

/** `bold` is the form of the menu's rows. */
export function TimeLineIcon({ active = false, bold = false }: { active?: boolean; bold?: boolean }) {
  // Both forms share one path; `bold` changes just the size and the stroke width.
  const size = bold ? 24 : 28
  return (
    <LineDrawing width={size} height={size} strokeWidth={bold ? 2.25 : 2} stroke={active ? accentDefault : undefined}>
      <Path d="M7 4.5v2m0 5v5m0 5v2M9.5 9a2.5 2.5 0 1 1-5 0 2.5 2.5 0 0 1 5 0Zm0 10a2.5 2.5 0 1 1-5 0 2.5 2.5 0 0 1 5 0ZM15.5 5.5h6a2 2 0 0 1 2 2v3a2 2 0 0 1-2 2h-6a2 2 0 0 1-2-2v-3a2 2 0 0 1 2-2Zm0 10h6a2 2 0 0 1 2 2v3a2 2 0 0 1-2 2h-6a2 2 0 0 1-2-2v-3a2 2 0 0 1 2-2Z" />
    </LineDrawing>
  )
}
