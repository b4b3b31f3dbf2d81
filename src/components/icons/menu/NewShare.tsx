/*
 * Draws the outline of a curved arrow that points right, with `color` as its stroke.
 */
import type { ColorValue } from 'react-native'
import { Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from '../LineDrawing'

/** `bold` is a slimmer arrow in the same frame. */
export function NewShare({ bold = false, color, ...surface }: SvgProps & { bold?: boolean; color?: ColorValue }) {
  // `surface` comes after `stroke`, so a `stroke` among the caller's properties wins over `color`.
  return (
    <LineDrawing stroke={color} {...surface}>
      <Path
        d={
          bold
            ? 'M16 7.5v3.75C9.25 11.25 5.5 15 5 21c2.25-3.6 5.75-5.25 11-5.25v3.75L23.25 13.5 16 7.5Z'
            : 'M15.75 5.5v4.75C8.5 10.25 4.5 14.5 4 22c2.5-4.2 6.25-6 11.75-6v4.75L24.25 13.1 15.75 5.5Z'
        }
      />
    </LineDrawing>
  )
}
