import Svg, { Circle, Defs, LinearGradient, Path, Rect, Stop } from 'react-native-svg'
import { amber, ink, leaf, lilac, sky, white } from '@/assets/palette'
import { Child } from '../characters/Child'
import { Panda } from '../characters/Panda'
import { Cloud } from '../things/Cloud'
import { Sparks } from '../things/Sparks'

/** A photo that the family talks about: its lower half is dark enough for white texts. */
export function SecureSlide({ width = 182, height = 383 }: { width?: number; height?: number }) {
  return (
    <Svg width={width} height={height} viewBox="0 0 182 383" preserveAspectRatio="xMidYMid slice" aria-hidden>
      <Defs>
        <LinearGradient id="secure-shade" x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor={ink} stopOpacity={0} />
          <Stop offset={0.4} stopColor={ink} stopOpacity={0.7} />
          <Stop offset={1} stopColor={ink} stopOpacity={0.86} />
        </LinearGradient>
      </Defs>
      <Rect width={182} height={383} fill={sky} />
      <Circle cx={142} cy={48} r={20} fill={amber} />
      <Cloud transform="translate(50 56) scale(1.1)" />
      <Cloud transform="translate(150 96) scale(0.8)" />
      <Path d="M0 178C50 148 120 150 182 182V383H0Z" fill={leaf} />
      <Path d="M0 240C60 214 130 222 182 246V383H0Z" fill={white} opacity={0.25} />
      <Sparks
        at={[
          ['heart', 30, 96, 0.24],
          ['heart', 158, 136, 0.2],
        ]}
      />
      <Panda transform="translate(138 168) scale(0.6)" mood="joyful" look={[-1, 0]} />
      <Child transform="translate(72 136) scale(1)" who="girl" arms="wave" clothes={lilac} />
      <Rect y={206} width={182} height={177} fill="url(#secure-shade)" />
    </Svg>
  )
}
