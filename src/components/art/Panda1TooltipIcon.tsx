/*
 * Draws the head from its own simple shapes with strokes thick enough for a small icon, instead of
 * scaling down the detailed head. The curl keeps a thinner line than the group around it.
 */
import { pandaCurl, pandaHead } from '@/assets/outlines'
import { ink, white } from '@/assets/palette'
import { Circle, Ellipse, G, Path, Svg, type SvgProps } from '@/platform/views/svg'

/** The panda's head, drawn with a pen that suits its size. */
export function Panda1TooltipIcon(surface: SvgProps) {
  // The 115 units shrink to 35 points, so a stroke of 5 shows about 1.5 points wide. The caller's
  // props come last and replace the size or even the viewBox.
  return (
    <Svg width={35} height={34} viewBox="-57.5 -61 115 111.7" aria-hidden {...surface}>
      <G fill={ink}>
        <Circle cx={-38} cy={-29} r={17} />
        <Circle cx={38} cy={-29} r={17} />
      </G>
      <G stroke={ink} strokeWidth={5} strokeLinecap="round">
        <Path d={pandaCurl} fill="none" strokeWidth={3.6} />
        <Path d={pandaHead} fill={white} />
      </G>
      <G fill={ink}>
        <Ellipse rx={13} ry={16} transform="translate(-22.5 6) rotate(32)" />
        <Ellipse rx={13} ry={16} transform="translate(22.5 6) rotate(-32)" />
        <Ellipse cy={17} rx={5.5} ry={4} />
      </G>
      <G fill={white}>
        <Circle cx={-20.5} cy={4} r={7.5} />
        <Circle cx={20.5} cy={4} r={7.5} />
      </G>
      <G fill={ink}>
        <Circle cx={-19.5} cy={4} r={4.4} />
        <Circle cx={21.5} cy={4} r={4.4} />
      </G>
      <Path d="M-6 24C-4 28.5 4 28.5 6 24" fill="none" stroke={ink} strokeWidth={4} strokeLinecap="round" />
    </Svg>
  )
}
