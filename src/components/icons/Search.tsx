import { Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from './LineDrawing'

/** The magnifier, always in ink. `bold` is the form of the menu's rows. */
export function Search({ bold = false, fill: _, ...surface }: SvgProps & { bold?: boolean }) {
  return (
    <LineDrawing grid={bold ? 24 : 28} {...surface}>
      <Path
        d={
          bold
            ? 'M16.75 10.75a6 6 0 1 1-12 0 6 6 0 0 1 12 0ZM15.25 15.25 19.5 19.5'
            : 'M19.5 12.5a7 7 0 1 1-14 0 7 7 0 0 1 14 0ZM17.6 17.6 22.5 22.5'
        }
      />
    </LineDrawing>
  )
}
