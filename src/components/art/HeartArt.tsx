/*
 * Draws a single heart at a fixed size: with `oneEye` it winks and waves, otherwise it is sad,
 * with its arms on its hips.
 */
import { Svg } from '@/platform/views/svg'
import { Heart } from './characters/Heart'

export function HeartArt({ oneEye = false }: { oneEye?: boolean }) {
  return (
    <Svg width={104} height={84} viewBox="-58 -42 116 94" aria-hidden>
      <Heart mood={oneEye ? 'winking' : 'sad'} arms={oneEye ? 'wave' : 'hips'} />
    </Svg>
  )
}
