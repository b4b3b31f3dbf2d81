import { Circle, Path, Svg, type SvgProps } from '@/platform/views/svg'
import { txtIcnDefault, white } from '../../tokens'

/** Lies on the picture of a video. */
export const PlayMark = (surface: SvgProps) => (
  <Svg width={44} height={44} viewBox="0 0 44 44" aria-hidden {...surface}>
    <Circle cx={22} cy={22} r={21} fill={txtIcnDefault} fillOpacity={0.35} />
    <Path
      d="M17.5 14.6v14.8c0 1 1.1 1.6 1.9 1.1l11.6-7.4c.8-.5.8-1.7 0-2.2l-11.6-7.4c-.8-.5-1.9.1-1.9 1.1Z"
      fill={white}
    />
  </Svg>
)
