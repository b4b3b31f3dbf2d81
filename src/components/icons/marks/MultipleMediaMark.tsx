import { lilac, white } from '@/assets/palette'
import { Rect, Svg, type SvgProps } from '@/platform/views/svg'

/** More than one photo or video lie under this cover. */
export const MultipleMediaMark = (surface: SvgProps) => (
  <Svg width={20} height={20} viewBox="0 0 40 40" aria-hidden {...surface}>
    <Rect x={11} y={5} width={24} height={24} rx={6} fill={lilac} stroke={white} strokeWidth={3} />
    <Rect x={5} y={11} width={24} height={24} rx={6} fill={white} stroke={lilac} strokeWidth={3} />
  </Svg>
)
