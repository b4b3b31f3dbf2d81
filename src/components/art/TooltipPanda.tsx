/*
 * Shows the whole panda at one fixed size, which callers cannot change.
 */
import { Svg } from '@/platform/views/svg'
import { Panda } from './characters/Panda'

/** Waves from a tooltip. */
export function TooltipPanda() {
  return (
    <Svg width={58} height={70} viewBox="-63 -58 126 154" aria-hidden>
      <Panda arms="wave" mood="winking" />
    </Svg>
  )
}
