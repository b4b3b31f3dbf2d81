/*
 * Draws a painter's palette. Its four dabs of paint are strokes of 0.01 units in a path of their
 * own, where a width of 2.75 gives them their size.
 */
import { Path } from '@/platform/views/svg'
import { accentDefault } from '../../tokens'
import { LineDrawing } from '../LineDrawing'

export function StudioIcon({ active = false }: { active?: boolean }) {
  return (
    <LineDrawing stroke={active ? accentDefault : undefined}>
      <Path d="M14 4.5c-5.4 0-9.5 4.1-9.5 9.3 0 5.3 4.2 9.7 9.5 9.7 1.7 0 2.5-1.15 2.15-2.55-.45-1.75.55-2.95 2.25-2.95H20c2.2 0 3.5-1.6 3.5-4.2C23.5 8.4 19.4 4.5 14 4.5Z" />
      <Path d="M9.25 14.5h.01M11.25 9.75h.01M16.5 9.25h.01M19.75 13h.01" strokeWidth={2.75} />
    </LineDrawing>
  )
}
