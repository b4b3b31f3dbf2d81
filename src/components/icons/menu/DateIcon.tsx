/*
 * Draws a calendar page in two paths, so that the near-zero strokes for its five days can be
 * thicker, 2.25 against 1.75.
 */
import { Path } from '@/platform/views/svg'
import { LineDrawing } from '../LineDrawing'

export function DateIcon() {
  return (
    <LineDrawing grid={24} strokeWidth={1.75}>
      <Path d="M6.5 5.75h11A2.5 2.5 0 0 1 20 8.25v9.25a2.5 2.5 0 0 1-2.5 2.5h-11A2.5 2.5 0 0 1 4 17.5V8.25a2.5 2.5 0 0 1 2.5-2.5ZM8.25 3.5v4M15.75 3.5v4" />
      <Path d="M8.25 12h.01M12 12h.01M15.75 12h.01M8.25 15.75h.01M12 15.75h.01" strokeWidth={2.25} />
    </LineDrawing>
  )
}
