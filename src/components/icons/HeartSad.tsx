/*
 * Draws a crying-coloured heart with a downturned mouth in layers: flat colour, shade on the
 * right, highlight, face and outline.
 */
import { Path, Svg, type SvgProps } from '@/platform/views/svg'
import { albm5, alertDefault, txtIcnDefault, white } from '../tokens'

/**
 * Used twice, for the first fill and for the last stroke, so the two can't drift apart.
 */
const heart =
  'M22.5 34.5C9.5 28 1.5 20.5 1.5 12.5 1.5 6 6 1.5 12 1.5c4.5 0 8.5 2.3 10.5 6 2-3.7 6-6 10.5-6 6 0 10.5 4.5 10.5 11 0 8-8 15.5-21 22Z'

export function HeartSad(surface: SvgProps) {
  // Later paths cover earlier ones. The outline comes last, or the shade would lie over the inner
  // half of its line.
  return (
    <Svg width={45} height={36} viewBox="0 0 45 36" fill="none" strokeLinecap="round" aria-hidden {...surface}>
      <Path d={heart} fill={albm5} />
      <Path
        d="M22.5 34.5c10-5.5 16-13 15.5-22 0-4.5-2-8.5-5-11 6 0 10.5 4.5 10.5 11 0 8-8 15.5-21 22Z"
        fill={alertDefault}
        opacity={0.2}
      />
      <Path d="M5.5 11.5c.2-3.2 2-5.5 5-6M5.9 15.8v.1" stroke={white} strokeOpacity={0.68} strokeWidth={2} />
      <Path
        d="M13 14.5c.8 1.5 3.2 1.5 4 0m11 0c.8 1.5 3.2 1.5 4 0M20 22c1-1.9 4-1.9 5 0"
        stroke={txtIcnDefault}
        strokeWidth={1.8}
      />
      <Path d={heart} stroke={txtIcnDefault} strokeWidth={2} strokeLinejoin="round" />
    </Svg>
  )
}
