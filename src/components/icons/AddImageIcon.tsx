import { Circle, Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from './LineDrawing'

/** A picture that is still to be added. */
export const AddImageIcon = (surface: SvgProps) => (
  <LineDrawing stroke="#022F40" strokeWidth={1.75} {...surface}>
    <Path d="M23.5 14.5V8A3.5 3.5 0 0 0 20 4.5H8A3.5 3.5 0 0 0 4.5 8v11A3.5 3.5 0 0 0 8 22.5h7.5" />
    <Path d="m5 18.5 4.6-4.6a2.2 2.2 0 0 1 3.1 0l4.3 4.3m-1.5-1.5 1.7-1.7a2.2 2.2 0 0 1 3 0" />
    <Circle cx={17.5} cy={9.5} r={1.75} />
    <Path d="M21.5 19v6m-3-3h6" />
  </LineDrawing>
)
