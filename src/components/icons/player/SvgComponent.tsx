/*
 * Draws a fixed pattern of bars around a middle line.
 */
import { Rect, Svg, type SvgProps } from '@/platform/views/svg'
import { black } from '../../tokens/colors'

/**
 * In steps of 5 units: a 9 becomes a bar 45 high, the whole frame. The last of the 28 starts at
 * 270 and ends at 275.
 */
const heights = [2, 3, 2, 2, 4, 5, 9, 5, 4, 2, 3, 2, 2, 4, 5, 7, 4, 2, 3, 2, 4, 9, 4, 2, 4, 6, 4, 2]

/** The bars of a recording. */
export const SvgComponent = (surface: SvgProps) => (
  <Svg width={275} height={45} viewBox="0 0 275 45" fill={black} aria-hidden {...surface}>
    {heights.map((height, index) => (
      <Rect key={`${index}`} x={index * 10} y={22.5 - height * 2.5} width={5} height={height * 5} rx={2.5} />
    ))}
  </Svg>
)
