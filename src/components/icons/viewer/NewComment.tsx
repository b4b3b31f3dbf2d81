/*
 * Draws a speech bubble. Its `fill` and `stroke` come after `surface`, so a caller cannot recolour
 * it, unlike NewHeart.
 */
import { Path, type SvgProps } from '@/platform/views/svg'
import { txtIcnDefault } from '../../tokens/colors'
import { LineDrawing } from '../LineDrawing'

export const NewComment = (surface: SvgProps) => (
  <LineDrawing {...surface} fill="none" stroke={txtIcnDefault}>
    <Path d="M14 4.5c5.4 0 9.5 4 9.5 9 0 2.3-.85 4.4-2.3 6l1.3 4-4.4-1.7c-1.250.5-2.650.7-4.1.7-5.4 0-9.5-4-9.5-9s4.1-9 9.5-9Z" />
  </LineDrawing>
)
