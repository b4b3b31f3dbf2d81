import { Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from './LineDrawing'

/** Leads on, beside words in bold. */
export const ArrowBold = (surface: SvgProps) => (
  <LineDrawing strokeWidth={3} width={24} height={24} {...surface}>
    <Path d="M6.5 14h15m-6-6 6 6-6 6" />
  </LineDrawing>
)
