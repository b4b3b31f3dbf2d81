/*
 * Draws four hearts in a row, without arms or legs. The smaller outer two come first, so that the
 * inner two lie over them where they meet.
 */
import { amber, lilac, peach, rose } from '@/assets/palette'
import { Svg } from '@/platform/views/svg'
import { Heart } from './characters/Heart'

/** Stands on the lower edge of a bar. */
export function GroupOfHearts({ width = 120, height = 50 }: { width?: number; height?: number }) {
  // `xMidYMax meet` shows the hearts whole and leaves spare height above them: at 126 by 105 the
  // scale is 1, and the upper 52.5 stay empty.
  return (
    <Svg width={width} height={height} viewBox="0 -1 126 52.5" preserveAspectRatio="xMidYMax meet" aria-hidden>
      <Heart transform="translate(16 35) rotate(-10) scale(0.33)" color={peach} legs={false} arms="none" />
      <Heart
        transform="translate(105 35) rotate(9) scale(0.32)"
        color={amber}
        legs={false}
        arms="none"
        mood="winking"
      />
      <Heart transform="translate(43 28) rotate(-5) scale(0.43)" color={lilac} legs={false} arms="none" mood="joyful" />
      <Heart transform="translate(77 27) rotate(4) scale(0.45)" color={rose} legs={false} arms="none" />
    </Svg>
  )
}
