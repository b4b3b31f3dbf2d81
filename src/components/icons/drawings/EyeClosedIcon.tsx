/*
 * Draws an eye crossed out by a slash, and takes no props.
 */
import { Path } from '@/platform/views/svg'
import { LineDrawing } from '../LineDrawing'

/**
 * The outline is left open in two places near the slash, so the lines don't crowd.
 */
export function EyeClosedIcon() {
  return (
    <LineDrawing>
      <Path d="M8.4 8.4C6.5 9.6 4.9 11.4 3.5 14c2.5 4.8 6.2 7.25 10.5 7.25 1.9 0 3.7-.5 5.3-1.5M11.5 7.1a9.8 9.8 0 0 1 2.5-.35c4.3 0 8 2.45 10.5 7.25a15 15 0 0 1-2.4 3.4" />
      <Path d="M10.8 14.4a3.25 3.25 0 0 0 2.8 2.8M6 6l16 16" />
    </LineDrawing>
  )
}
