import { Path, type SvgProps } from '@/platform/views/svg'
import { txtMute } from '../tokens/colors'
import { LineDrawing } from './LineDrawing'

export const ArrowDown = (surface: SvgProps) => (
  <LineDrawing stroke={txtMute} {...surface}>
    <Path d="M14 6v16m-6.5-6.5L14 22l6.5-6.5" />
  </LineDrawing>
)
