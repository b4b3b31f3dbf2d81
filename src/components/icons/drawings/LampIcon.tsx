/*
 * Draws a light bulb of a fixed 24 by 33, without props.
 */
import { Path, Svg } from '@/platform/views/svg'
import { albm2, albm3, txtIcnDefault, white } from '../../tokens'

/**
 * The socket and the glass share the edge at y 24.5, from x 7.5 to 16.5. The glass is painted
 * second, so its outline forms the seam, and the filament comes last to show on top of it.
 */
export function LampIcon() {
  return (
    <Svg
      width={24}
      height={33}
      viewBox="0 0 24 33"
      fill="none"
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden
    >
      <Path
        d="M7.5 24.5h9v3.5a4 4 0 0 1-4 4h-1a4 4 0 0 1-4-4v-3.5Z"
        fill={albm3}
        stroke={txtIcnDefault}
        strokeWidth={1.5}
      />
      <Path
        d="M7.5 24.5c0-4-6.5-6-6.5-13a11 11 0 0 1 22 0c0 7-6.5 9-6.5 13h-9Z"
        fill={albm2}
        stroke={txtIcnDefault}
        strokeWidth={1.5}
      />
      <Path d="M4.8 11a7 7 0 0 1 4-5.8" stroke={white} strokeOpacity={0.68} strokeWidth={2} />
      <Path d="M10 24v-7.5l-2-2.5 2.6 1.2L12 13.5l1.4 1.7L16 14l-2 2.5V24" stroke={txtIcnDefault} strokeWidth={1.2} />
    </Svg>
  )
}
