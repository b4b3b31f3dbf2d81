import { Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from '../LineDrawing'

/** Outlined in `stroke`, filled with `fill`. */
export const NewHeart = (surface: SvgProps) => (
  <LineDrawing {...surface}>
    <Path d="M14 23.5C7.6 19.4 4 15.5 4 11.2 4 7.8 6.5 5.5 9.5 5.5c1.9 0 3.5 1 4.5 2.6 1-1.6 2.6-2.6 4.5-2.6 3 0 5.5 2.3 5.5 5.7 0 4.3-3.6 8.2-10 12.3Z" />
  </LineDrawing>
)
