/*
 * Draws a sunny meadow scene as one vector picture, painted from back to front: sky, sun, clouds,
 * hills, hearts, the two figures and last a shade. The order matters, because the shade must lie
 * over the figures and hills to darken them. The shade starts at y 214 and is 169 high, so its
 * stop at 0.3 falls near y 265, where the ink is already 70 percent opaque.
 */
import { amber, ink, leaf, rose, sky, white } from '@/assets/palette'
import { Circle, Defs, LinearGradient, Path, Rect, Stop, Svg } from '@/platform/views/svg'
import { Child } from '../characters/Child'
import { Panda } from '../characters/Panda'
import { Cloud } from '../things/Cloud'
import { Sparks } from '../things/Sparks'

/** A photo that the family talks about: its lower half is dark enough for white texts. */
export function SecureSlide({ width = 182, height = 383 }: { width?: number; height?: number }) {
  // The scene fills the given size and what sticks out is cut evenly: at 364 by 383 it is scaled
  // by 2, and y 96 to 287 stays visible.
  return (
    <Svg width={width} height={height} viewBox="0 0 182 383" preserveAspectRatio="xMidYMid slice" aria-hidden>
      <Defs>
        <LinearGradient id="secure-shade" x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor={ink} stopOpacity={0} />
          <Stop offset={0.3} stopColor={ink} stopOpacity={0.7} />
          <Stop offset={1} stopColor={ink} stopOpacity={0.86} />
        </LinearGradient>
      </Defs>
      <Rect width={182} height={383} fill={sky} />
      <Circle cx={146} cy={40} r={20} fill={amber} />
      <Cloud transform="translate(50 56) scale(1.1)" />
      <Cloud transform="translate(146 66) scale(0.8)" />
      <Path d="M0 178C50 148 120 150 182 182V383H0Z" fill={leaf} />
      <Path d="M0 240C60 214 130 222 182 246V383H0Z" fill={white} opacity={0.25} />
      <Sparks
        at={[
          ['heart', 122, 108, 0.26],
          ['heart', 158, 122, 0.18],
          ['heart', 100, 80, 0.16],
        ]}
      />
      <Panda transform="translate(136 170) scale(0.66)" arms="up" mood="joyful" />
      <Child transform="translate(62 148) scale(0.98)" who="girl" clothes={rose} look={[1, 0]} />
      <Rect y={214} width={182} height={169} fill="url(#secure-shade)" />
    </Svg>
  )
}
