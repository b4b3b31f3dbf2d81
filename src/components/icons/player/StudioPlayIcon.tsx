import { Circle, Path, Svg, type SvgProps } from '@/platform/views/svg'
import { white } from '../../tokens/colors'

/** Lies over the picture of a film: a ring of light, or with `isFilled` a whole disc. */
export const StudioPlayIcon = ({ isFilled = false, ...surface }: SvgProps & { isFilled?: boolean }) => (
  <Svg width={55} height={55} viewBox="0 0 55 55" aria-hidden {...surface}>
    <Circle cx={27.5} cy={27.5} r={26} fill={white} fillOpacity={isFilled ? 0.35 : 0.15} />
    <Circle cx={27.5} cy={27.5} r={26} fill="none" stroke={white} strokeWidth={isFilled ? 1.5 : 2.5} />
    <Path
      d="M21.5 18.6v17.8c0 1.5 1.7 2.5 3 1.7l14.2-8.9c1.2-.8 1.2-2.6 0-3.4L24.5 16.9c-1.3-.8-3 .2-3 1.7Z"
      fill={white}
    />
  </Svg>
)
