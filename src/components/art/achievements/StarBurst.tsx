/*
 * Repeats one white triangle around a centre, each ray fading out towards that centre.
 */
import { white } from '@/assets/palette'
import { Defs, G, LinearGradient, Path, Stop, Svg, type SvgProps } from '@/platform/views/svg'

/**
 * The point where the rays meet, which is also the pivot of each turn and the clear end of the
 * gradient.
 */
const [x, y] = [187.61, 179.61]
/**
 * Steps from 0 to 315 degrees; each also serves as a key.
 */
const turns = Array.from({ length: 8 }, (_, index) => index * 45)

/** Eight rays of light from one point to beyond the edge. */
export const StarBurst = (surface: SvgProps) => (
  <Svg width={375} height={375} viewBox="0 0 375 375" aria-hidden {...surface}>
    <Defs>
      <LinearGradient id="ray" gradientUnits="userSpaceOnUse" x1={x} y1={y - 269.8} x2={x} y2={y}>
        <Stop offset={0} stopColor={white} stopOpacity={0.6} />
        <Stop offset={1} stopColor={white} stopOpacity={0} />
      </LinearGradient>
    </Defs>
    <G opacity={0.25}>
      {turns.map((turn) => (
        <Path
          key={turn}
          d={`M${x} ${y}L${x - 39.2} ${y - 269.8}H${x + 39.2}Z`}
          fill="url(#ray)"
          transform={`rotate(${turn} ${x} ${y})`}
        />
      ))}
    </G>
  </Svg>
)
