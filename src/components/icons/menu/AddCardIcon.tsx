import { Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from '../LineDrawing'

/** A folder that takes one more. `bold` is the form of the menu's rows. */
export function AddCardIcon({ bold = false, fill, ...surface }: SvgProps & { bold?: boolean }) {
  return (
    <LineDrawing grid={bold ? 24 : 29} stroke={bold ? undefined : fill} {...surface}>
      <Path
        d={
          bold
            ? 'M3.5 17.5v-11A2.5 2.5 0 0 1 6 4h3l2.25 2.75H18a2.5 2.5 0 0 1 2.5 2.5v8.25A2.5 2.5 0 0 1 18 20H6a2.5 2.5 0 0 1-2.5-2.5ZM12 10.5v5.5M9.25 13.25h5.5'
            : 'M4 21.5v-14a3 3 0 0 1 3-3h4l2.75 3.5H22a3 3 0 0 1 3 3v10.5a3 3 0 0 1-3 3H7a3 3 0 0 1-3-3ZM14.5 12.75v7M11 16.25h7'
        }
      />
    </LineDrawing>
  )
}
