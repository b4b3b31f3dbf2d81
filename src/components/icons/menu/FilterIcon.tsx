/*
 * Draws three slider lines, each with a round knob, on a grid that changes together with the path.
 */
import { Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from '../LineDrawing'

/** `bold` is the form of the menu's rows. */
export function FilterIcon({ bold = false, ...surface }: SvgProps & { bold?: boolean }) {
  // Each line stops at the edge of its knob: in the bold form the first ends at 8.25 and resumes
  // at 12.25, around a circle of radius 2.
  return (
    <LineDrawing grid={bold ? 24 : 28} {...surface}>
      <Path
        d={
          bold
            ? 'M4 6.25h4.25m4 0H20M4 12h8.75m4 0H20M4 17.75h2.25m4 0H20M12.25 6.25a2 2 0 1 1-4 0 2 2 0 0 1 4 0Zm4.5 5.75a2 2 0 1 1-4 0 2 2 0 0 1 4 0Zm-6.5 5.75a2 2 0 1 1-4 0 2 2 0 0 1 4 0Z'
            : 'M4.5 7.5h5m5 0h9M4.5 14H15m5 0h3.5M4.5 20.5h2.75m5 0H23.5M14.5 7.5a2.5 2.5 0 1 1-5 0 2.5 2.5 0 0 1 5 0ZM20 14a2.5 2.5 0 1 1-5 0 2.5 2.5 0 0 1 5 0Zm-7.75 6.5a2.5 2.5 0 1 1-5 0 2.5 2.5 0 0 1 5 0Z'
        }
      />
    </LineDrawing>
  )
}
