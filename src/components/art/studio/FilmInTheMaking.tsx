/*
 * Paints a night sky with sparkles, a tilted film strip across the top and, on a dark hill at the
 * bottom, a panda head and a bird. The strip runs from x -20 to 370, wider than the scene of 345,
 * so its ends stay out of sight when turned. The lists of colours and stars stand below the
 * component, which works because they are read when it renders, after the module has run.
 */
import { sparkle } from '@/assets/outlines'
import { amber, cream, ink, lavender, lilac, rose, white } from '@/assets/palette'
import { Defs, G, LinearGradient, Path, Rect, Stop, Svg } from '@/platform/views/svg'
import { Bird } from '../characters/Bird'
import { PandaHead } from '../characters/Panda'

/** Night in the workshop where a film is being made. Its middle is left to a text in white. */
export const FilmInTheMaking = ({ width, height }: { width: number; height: number }) => (
  <Svg width={width} height={height} viewBox="0 0 345 252" preserveAspectRatio="xMidYMid slice" aria-hidden>
    <Defs>
      <LinearGradient id="night" x1="0" y1="0" x2="0" y2="1">
        <Stop offset="0" stopColor="#4B3470" />
        <Stop offset="1" stopColor="#9373C4" />
      </LinearGradient>
    </Defs>
    <Rect width={345} height={252} fill="url(#night)" />
    <G fill={cream}>
      {stars.map(([x, y, size]) => (
        <Path key={`${x}`} d={sparkle} transform={`translate(${x} ${y}) scale(${size})`} opacity={0.5 + size} />
      ))}
    </G>
    <G transform="rotate(-5 172 30)">
      <Rect x={-20} y={14} width={390} height={42} fill={ink} />
      {Array.from({ length: 14 }, (_, i) => (
        <G key={i} fill={lavender}>
          <Rect x={-14 + i * 28} y={18} width={9} height={5} rx={1.5} opacity={0.55} />
          <Rect x={-14 + i * 28} y={47} width={9} height={5} rx={1.5} opacity={0.55} />
          {i % 2 === 0 && <Rect x={-12 + i * 28} y={26} width={50} height={18} rx={3} fill={frames[(i / 2) % 4]} />}
        </G>
      ))}
    </G>
    <Path d="M0 226C70 206 250 206 345 230V252H0Z" fill="#5B4285" />
    <PandaHead transform="translate(66 236) rotate(-5) scale(0.86)" look={[0.6, -1]} />
    <Bird transform="translate(284 214) scale(0.66)" look={[-0.8, -0.6]} mood="happy" />
  </Svg>
)

/**
 * Every second step of the strip draws a picture, so steps 0 to 12 give seven of them. Step 10 is
 * picture 5, and 5 % 4 picks amber. The 4 in that sum must follow the length of this list.
 */
const frames = [rose, amber, lilac, white]
/**
 * Each entry is x, y and size. The x also serves as the React key, so no two may share it, and the
 * size sets the opacity: 0.26 gives 0.76.
 */
const stars = [
  [30, 96, 0.5],
  [316, 92, 0.42],
  [170, 74, 0.26],
  [332, 168, 0.3],
  [16, 166, 0.28],
  [160, 226, 0.34],
  [212, 210, 0.2],
] as const
