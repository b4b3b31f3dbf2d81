/*
 * Draws a bitten heart with a sad face and a second heart behind it. The caller may set the size;
 * the colours are fixed.
 */
import { Circle, Path, Svg, type SvgProps } from '@/platform/views/svg'
import { albm3, albm4, txtIcnDefault, white } from '../../tokens'

/**
 * Drawn twice. The copy shifted by (6, 1) goes first, so it shows only as a rim along the right
 * side of the front one.
 */
const heart =
  'M36 57C15 47 3 35 3 21.5 3 11 10.5 4 20 4c7 0 13 3.5 16 9 3-5.5 8.5-8.8 15-9-.8 2.8 1 5 3.8 4.8-.6 3 1.4 5.3 4.3 5-.7 3 1.3 5.4 4.3 5.2-.5 13.5-11 28-27.4 38Z'

/**
 * A size in other proportions doesn't distort the heart: the viewBox keeps its ratio and leaves
 * empty space.
 */
export function HeartBiteSadIcon({ width = 76, height = 61 }: SvgProps) {
  return (
    <Svg
      width={width}
      height={height}
      viewBox="0 0 76 61"
      fill="none"
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden
    >
      <Path d={heart} transform="translate(6 1)" fill={albm3} stroke={txtIcnDefault} strokeWidth={2} />
      <Path d={heart} fill={albm4} stroke={txtIcnDefault} strokeWidth={2} />
      <Path d="M8.5 20.5c.4-6 4-10 9.5-11M9.5 27.5v.2" stroke={white} strokeOpacity={0.68} strokeWidth={3} />
      <Circle cx={25} cy={26} r={3.5} fill={txtIcnDefault} />
      <Circle cx={45} cy={26} r={3.5} fill={txtIcnDefault} />
      <Circle cx={26} cy={24.8} r={1.2} fill={white} />
      <Circle cx={46} cy={24.8} r={1.2} fill={white} />
      <Path d="M31 37.5c1.6-3.3 6.4-3.3 8 0" stroke={txtIcnDefault} strokeWidth={2} />
    </Svg>
  )
}
