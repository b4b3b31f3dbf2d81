/*
 * Draws a head and shoulders in the accent colour while `active`; otherwise the undefined stroke
 * leaves the colour to LineDrawing.
 */
import { Path } from '@/platform/views/svg'
import { accentDefault } from '../../tokens'
import { LineDrawing } from '../LineDrawing'

export function AccountIcon({ active = false }: { active?: boolean }) {
  return (
    <LineDrawing stroke={active ? accentDefault : undefined}>
      <Path d="M18.5 9.5a4.5 4.5 0 1 1-9 0 4.5 4.5 0 0 1 9 0ZM5 23.5c.45-4.5 4.1-6.75 9-6.75s8.55 2.25 9 6.75" />
    </LineDrawing>
  )
}
