/*
 * Draws a white tick on a lilac heart, at a fixed size and with no props.
 */
import { heart } from '@/assets/outlines'
import { lilac, white } from '@/assets/palette'
import { Path, Svg } from '@/platform/views/svg'

/**
 * 100 units are squeezed into 28, so the tick's stroke of 9 comes out about 2.5 wide.
 */
export function SuccessIcon() {
  return (
    <Svg width={28} height={28} viewBox="-50 -54 100 100" aria-hidden>
      <Path d={heart} fill={lilac} />
      <Path
        d="M-15 -4L-4 8L17 -15"
        fill="none"
        stroke={white}
        strokeWidth={9}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}
