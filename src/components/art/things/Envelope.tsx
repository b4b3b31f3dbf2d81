/*
 * Draws the envelope in layers: the body, a shade on its right, the two lower folds, then the flap
 * and the seal. The flap is filled, so it must come after the body and shade it overlaps.
 */
import { heart } from '@/assets/outlines'
import { cream, ink, lilac, rose } from '@/assets/palette'
import { G, Path, Rect } from '@/platform/views/svg'

/** A letter sealed with a heart, 64 by 44 around its middle. */
export function Envelope({ transform }: { transform?: string }) {
  // The heart is scaled to 0.24, so its stroke of 10 ends up 2.4 wide, close to the other lines.
  return (
    <G transform={transform} stroke={ink} strokeWidth={2.8} strokeLinejoin="round" strokeLinecap="round">
      <Rect x={-32} y={-22} width={64} height={44} rx={7} fill={cream} />
      <Path d="M14 20H25C28 20 30.5 18 30.5 15V-15C30.5 -4 24 12 14 20Z" fill={lilac} stroke="none" opacity={0.2} />
      <Path d="M-30 18L-10 1M30 18L10 1" fill="none" />
      <Path d="M-30 -18L-5 3C-2 5.6 2 5.6 5 3L30 -18" fill={cream} />
      <Path d={heart} transform="translate(0 3) scale(0.24)" fill={rose} strokeWidth={10} />
    </G>
  )
}
