/*
 * Paints a background on a box of 375 by 812 and scales it to the given width. Clouds and sparkles
 * are outlines around their own origin, put in place by a translation and a scale.
 */
import { lavender, lilac, peach, rose, sky, white } from '@/assets/palette'
import { Circle, G, Path, Svg } from '@/platform/views/svg'

/**
 * The third cloud reaches past the left edge and is cut off there.
 */
const cloud =
  'M-46 14C-58 14 -60 -2 -46 -4C-46 -18 -26 -22 -18 -12C-10 -28 18 -26 20 -8C34 -14 50 -4 44 6C42 12 38 14 32 14Z'
const sparkle = 'M0 -9C1 -3 3 -1 9 0C3 1 1 3 0 9C-1 3 -3 1 -9 0C-3 -1 -1 -3 0 -9Z'
/**
 * Rows of x, y and scale. The x is the React key and must stay unique.
 */
const stars = [
  [52, 168, 0.8],
  [318, 120, 1],
  [286, 208, 0.6],
  [96, 74, 0.6],
  [346, 262, 0.7],
  [26, 298, 0.6],
] as const

/** Hills and clouds in an early light, as wide as the window. They leave the middle to what stands before them. */
export function WelcomeScreenBackground({ width = 375 }: { width?: number }) {
  // The height follows from the width, so 750 gives 1624, and a height passed through Icon is
  // ignored. The hills go from back to front, each closed along the bottom; being translucent,
  // they mix their colours where they overlap.
  return (
    <Svg width={width} height={(width * 812) / 375} viewBox="0 0 375 812" aria-hidden>
      <Circle cx={300} cy={110} r={120} fill={peach} opacity={0.18} />
      <Circle cx={300} cy={110} r={74} fill={peach} opacity={0.25} />
      <G fill={white} opacity={0.7}>
        <Path d={cloud} transform="translate(66 112) scale(0.9)" />
        <Path d={cloud} transform="translate(330 168) scale(0.75)" />
        <Path d={cloud} transform="translate(16 246) scale(0.6)" />
      </G>
      {stars.map(([x, y, size]) => (
        <Path key={x} d={sparkle} transform={`translate(${x} ${y}) scale(${size})`} fill={lilac} opacity={0.35} />
      ))}
      <Path d="M0 690C70 640 150 650 214 684C270 712 330 700 375 668V812H0Z" fill={lavender} opacity={0.45} />
      <Path d="M0 752C60 712 130 716 186 744C250 776 316 762 375 726V812H0Z" fill={rose} opacity={0.22} />
      <Path d="M0 792C90 760 160 772 226 784C290 796 340 786 375 772V812H0Z" fill={sky} opacity={0.3} />
    </Svg>
  )
}
