/*
 * Draws a tiny filled heart of 14 by 11.
 */
import { Path, Svg } from '@/platform/views/svg'
import { foldersDefault } from '../../tokens'

/**
 * It takes no props, so neither its size nor its colour can be set through Icon.
 */
export function HeartSmall() {
  return (
    <Svg width={14} height={11} viewBox="0 0 14 11" aria-hidden>
      <Path
        fill={foldersDefault}
        d="M7 11C2.6 8.3.2 6 .2 3.5.2 1.5 1.7.2 3.5.2 5 .2 6.3 1 7 2.2 7.7 1 9 .2 10.5.2c1.8 0 3.3 1.3 3.3 3.3C13.8 6 11.4 8.3 7 11Z"
      />
    </Svg>
  )
}
