import { Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from './LineDrawing'

/** A bell. */
export const ActivityIcon = (surface: SvgProps) => (
  <LineDrawing {...surface}>
    <Path d="M14 3.5v2M14 5.5c-4.2 0-7 3-7 7v4.25L4.75 20.5h18.5L21 16.75V12.5c0-4-2.8-7-7-7ZM11 23.5c.7.9 1.75 1.4 3 1.4s2.3-.5 3-1.4" />
  </LineDrawing>
)
