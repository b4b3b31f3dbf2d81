/*
 * Draws a fixed picture of a play button and a sound wave; it plays nothing itself. Each height
 * becomes a rounded bar centred on y 25.5, and its index decides both its place and whether it
 * looks played.
 */
import Svg, { Circle, ClipPath, Defs, G, Path, Rect, type SvgProps } from 'react-native-svg'
import { black, txtIcnDefault, white } from '../../tokens/colors'

/**
 * The bars stand 7.38 apart, so the last of these 31 ends near 306.6, inside the clip's edge at
 * 308.5. Another would start past it and stay hidden.
 */
const heights = [
  7.3, 12, 18, 12, 9, 20, 30, 41.1, 28, 18, 11, 7.3, 14, 24, 36, 41.1, 30, 20, 12, 7.3, 16, 27, 38, 26, 15, 9, 18, 29,
  20, 12, 7.3,
]
/**
 * Indices 0 to 12 are solid black, the rest half-transparent white.
 */
const played = 13

/** A recording that has been heard in part. */
export const AudioWaveAndPlayIcon = (surface: SvgProps) => (
  <Svg width={309} height={51} viewBox="0 0 309 51" aria-hidden {...surface}>
    <Defs>
      <ClipPath id="audio-wave">
        <Rect x={81.5} y={4.5} width={227} height={42} />
      </ClipPath>
    </Defs>
    <Circle cx={26} cy={25.5} r={25.5} fill={white} opacity={0.2} />
    <Path
      d="M20.5 17V34L34.5 25.5Z"
      fill={txtIcnDefault}
      stroke={txtIcnDefault}
      strokeWidth={3}
      strokeLinejoin="round"
    />
    <G clipPath="url(#audio-wave)">
      {heights.map((height, index) => (
        <Rect
          key={index}
          x={81.5 + index * 7.38}
          y={25.5 - height / 2}
          width={3.69}
          height={height}
          rx={1.845}
          fill={index < played ? black : white}
          opacity={index < played ? 1 : 0.5}
        />
      ))}
    </G>
  </Svg>
)
