/*
 * Draws a thick plus with rounded ends as one filled shape.
 */
import { Path, Svg, type SvgProps } from '@/platform/views/svg'

/**
 * It sets no fill, so without one from the caller it takes SVG's default black.
 */
export const PlusRoundedIcon = (surface: SvgProps) => (
  <Svg width={25} height={26} viewBox="0 0 25 26" aria-hidden {...surface}>
    <Path
      fillRule="evenodd"
      d="M12.5 3a2 2 0 0 1 2 2v6h6a2 2 0 1 1 0 4h-6v6a2 2 0 1 1-4 0v-6h-6a2 2 0 1 1 0-4h6V5a2 2 0 0 1 2-2Z"
    />
  </Svg>
)
