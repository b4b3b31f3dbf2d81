/*
 * Draws one of two pictures at the same size: a filled heart if `iconColor` is given, otherwise an
 * outlined album with a smaller heart on its cover.
 */
import type { ColorValue } from 'react-native'
import { Path, Svg } from '@/platform/views/svg'
import { accentDefault } from '../../tokens'
import { LineDrawing } from '../LineDrawing'

interface BrisvaleIconProps {
  active?: boolean
  /** Draws the product's mark alone, filled with it. */
  iconColor?: ColorValue
  /**
   * Stroke of the album while it is not `active`; the accent colour goes before it.
   */
  lineColor?: ColorValue
  width?: number
  height?: number
}

/** An album with the product's mark, a heart. */
export function BrisvaleIcon({ active = false, iconColor, lineColor, width = 28, height = 28 }: BrisvaleIconProps) {
  // Decided first, so `active` and `lineColor` have no effect on the filled heart.
  if (iconColor) {
    return (
      <Svg width={width} height={height} viewBox="0 0 28 28" fill={iconColor} aria-hidden>
        <Path d="M14 25C6.5 20 2 15.3 2 10.2 2 6.5 4.8 3.8 8.2 3.8c2.4 0 4.6 1.3 5.8 3.5 1.2-2.2 3.4-3.5 5.8-3.5 3.4 0 6.2 2.7 6.2 6.4C26 15.3 21.5 20 14 25Z" />
      </Svg>
    )
  }
  return (
    <LineDrawing width={width} height={height} stroke={active ? accentDefault : lineColor}>
      <Path d="M8 4.5h12.5a3 3 0 0 1 3 3v13a3 3 0 0 1-3 3H8a3 3 0 0 1-3-3v-13a3 3 0 0 1 3-3ZM3.5 9.5h3m-3 9h3M14.75 18.25c-2.9-1.9-4.35-3.6-4.35-5.45a2.35 2.35 0 0 1 4.35-1.2 2.35 2.35 0 0 1 4.35 1.2c0 1.85-1.45 3.55-4.35 5.45Z" />
    </LineDrawing>
  )
}
