/*
 * `Mark` is a bare group around its own origin, to be placed inside another drawing by
 * `transform`; `AppMark` gives it a surface of its own. There the width follows the height, as 156
 * to 200: a height of 72 makes it 56.16 wide.
 */
import { heart, heartShade } from '@/assets/outlines'
import { ink, lilac, plum, white } from '@/assets/palette'
import { Ellipse, G, Path, Svg } from '@/platform/views/svg'
import { PandaHead } from './characters/Panda'

/** The panda that looks over its heart: 150 wide, 200 high, around its middle. */
export function Mark({ transform }: { transform?: string }) {
  // The heart covers the lower part of the head, and the paws lie on the heart. Its outline is
  // drawn after the fill, the shade and the gloss, so that none of them covers the line.
  return (
    <G transform={transform}>
      <PandaHead transform="translate(0 -29) scale(1.28)" />
      <G transform="translate(0 54) scale(1.18)">
        <Path d={heart} fill={lilac} />
        <Path d={heartShade} fill={ink} opacity={0.15} />
        <Path
          d="M-36 -13C-35 -16 -34.5 -18 -33 -20.5M-36 -4.5V-4"
          fill="none"
          stroke={white}
          strokeOpacity={0.7}
          strokeWidth={4}
          strokeLinecap="round"
        />
        <Path d={heart} fill="none" stroke={ink} strokeWidth={3} />
        <Paw x={-30} />
        <Paw x={30} />
      </G>
    </G>
  )
}

/** The sign of the app. */
export const AppMark = ({ height = 72 }: { height?: number }) => (
  <Svg width={height * 0.78} height={height} viewBox="-78 -102 156 200" aria-hidden>
    <Mark />
  </Svg>
)

/**
 * The sign of `x` picks the turn: 8 degrees at -30 and -8 at 30, so that the two paws mirror each
 * other.
 */
const Paw = ({ x }: { x: number }) => (
  <G transform={`translate(${x} -30) rotate(${x > 0 ? -8 : 8})`}>
    <Ellipse rx={10} ry={11.5} fill={ink} />
    <Path d="M-4 3V7M4 3V7" stroke={plum} strokeWidth={2.2} strokeLinecap="round" />
  </G>
)
