import { Circle, Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from './LineDrawing'

/** A piece of music. */
export const NoteIcon = (surface: SvgProps) => (
  <LineDrawing grid={24} strokeWidth={1.75} {...surface}>
    <Path d="M9.5 17.25V6.25l9-2v10.75" />
    <Circle cx={7} cy={17.25} r={2.5} />
    <Circle cx={16} cy={15} r={2.5} />
  </LineDrawing>
)
