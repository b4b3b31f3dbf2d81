/*
 * Draws one large and two small sparkles above a stem with two leaves.
 */
import { Path } from '@/platform/views/svg'
import { accentDefault } from '../../tokens'
import { LineDrawing } from '../LineDrawing'

/** A plant that sprouts sparkles. */
export function DiscoverIcon({ active = false }: { active?: boolean }) {
  // The frame is 29 wide but 28 high, so it is given as a viewBox rather than a `grid`; this puts
  // the stem, at 14.5, exactly in the middle.
  return (
    <LineDrawing width={29} viewBox="0 0 29 28" stroke={active ? accentDefault : undefined}>
      <Path d="M14.5 2.5c.6 2.7 1.5 3.6 4.2 4.2-2.7.6-3.6 1.5-4.2 4.2-.6-2.7-1.5-3.6-4.2-4.2 2.7-.6 3.6-1.5 4.2-4.2ZM5.5 9.75c.4 1.8 1 2.4 2.8 2.8-1.8.4-2.4 1-2.8 2.8-.4-1.8-1-2.4-2.8-2.8 1.8-.4 2.4-1 2.8-2.8Zm18 0c.4 1.8 1 2.4 2.8 2.8-1.8.4-2.4 1-2.8 2.8-.4-1.8-1-2.4-2.8-2.8 1.8-.4 2.4-1 2.8-2.8Z" />
      <Path d="M14.5 15v10.5m0 0c-.4-3.75-2.6-5.75-6.25-6m6.25 6c.4-3.75 2.6-5.75 6.25-6" />
    </LineDrawing>
  )
}
