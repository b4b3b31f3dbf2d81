/*
 * Draws two ears, a head, eyes and a muzzle on LineDrawing's surface.
 */
import { Circle, Ellipse, Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from './LineDrawing'

/** The round face of an animal. */
export function CharacterIcon({ width: _, height: __, fill: ___, ...surface }: SvgProps) {
  // Without a width and height LineDrawing falls back on the grid, so the face measures 26 by 26
  // whatever size is asked for.
  return (
    <LineDrawing {...surface} grid={26} stroke="#022F40" strokeWidth={1.5}>
      <Path d="M6.6 8.3A3.3 3.3 0 1 1 10 4.4M16 4.4a3.3 3.3 0 1 1 3.4 3.9" />
      <Circle cx={13} cy={14} r={9.5} />
      <Path d="M9.5 12.4v.9M16.5 12.4v.9" strokeWidth={2} />
      <Ellipse cx={13} cy={17.4} rx={3.9} ry={2.9} />
      <Path d="M12 18.2h2" />
    </LineDrawing>
  )
}
