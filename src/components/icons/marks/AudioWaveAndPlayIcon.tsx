/*
 * Draws a play button and a row of 31 bars as a still picture; it follows no real playback.
 */
import { Circle, Path, Rect, Svg, type SvgProps } from '@/platform/views/svg'
import { black, txtIcnDefault, white } from '../../tokens'

/** The heights of the bars. */
const bars = [
  12, 20, 9, 27, 36, 18, 30, 41.1, 24, 14, 32, 22, 10, 17, 29, 38, 25, 13, 21, 34, 26, 11, 19, 31, 15, 8.5, 23, 28, 16,
  10, 7.3,
]
/**
 * Bars 0 to 12 are black, the rest half-transparent white. All are centred on y 25.5, and the last
 * starts at 81.5 + 7.38 × 30 = 302.9, so a further one wouldn't fit into 309.
 */
const played = 13

/** A recording of which some has been heard. */
export const AudioWaveAndPlayIcon = (surface: SvgProps) => (
  <Svg width={309} height={51} viewBox="0 0 309 51" aria-hidden {...surface}>
    <Circle cx={26} cy={25.5} r={25.5} fill={white} fillOpacity={0.2} />
    <Path
      d="M20.5 17.3v16.4c0 1.6 1.7 2.5 3 1.7l12.6-8.2c1.2-.8 1.2-2.6 0-3.4L23.5 15.6c-1.3-.8-3 .1-3 1.7Z"
      fill={txtIcnDefault}
    />
    {bars.map((height, at) => (
      <Rect
        key={`${at}`}
        x={81.5 + 7.38 * at}
        y={25.5 - height / 2}
        width={3.69}
        height={height}
        rx={1.84}
        fill={at < played ? black : white}
        fillOpacity={at < played ? 1 : 0.5}
      />
    ))}
  </Svg>
)
