/*
 * Draws a dotted trail, a scatter of sparkles and a wand with a star on its end, at a fixed size.
 */
import { sparkle } from '@/assets/outlines'
import { amber, ink, lavender, lilac, rose, white } from '@/assets/palette'
import { G, Path, Svg } from '@/platform/views/svg'

/**
 * `as const` keeps 'round' a literal, which the typed stroke props need when this is spread.
 */
const line = { stroke: ink, strokeWidth: 2.8, strokeLinecap: 'round', strokeLinejoin: 'round' } as const
/**
 * Each row is x, y, scale and colour. The x also serves as the React key, so no two rows may share
 * one.
 */
const sparkles = [
  [30, 64, 0.7, white],
  [62, 34, 1, lavender],
  [92, 78, 0.6, amber],
  [118, 22, 0.7, rose],
  [204, 24, 0.9, white],
] as const

/** A wand that has just been waved. */
export function MagicWandLayer() {
  // Scaling also scales strokes, so widths are set against it: a sparkle of size 0.7 gets 2.2 /
  // 0.7, which comes out as 2.2 again, and the star's 1.75 × 1.6 gives the 2.8 of the wand. The
  // star is painted after the wand to cover its near end.
  return (
    <Svg width={240} height={110} viewBox="0 0 240 110" fill="none" aria-hidden>
      <Path
        d="M18 92C60 108 96 92 116 62C124 50 134 42 148 40"
        stroke={white}
        strokeOpacity={0.7}
        strokeWidth={4}
        strokeLinecap="round"
        strokeDasharray="1 12"
      />
      {sparkles.map(([x, y, size, color]) => (
        <Path
          key={x}
          d={sparkle}
          transform={`translate(${x} ${y}) scale(${size})`}
          fill={color}
          stroke={ink}
          strokeWidth={2.2 / size}
          strokeLinejoin="round"
        />
      ))}
      <G transform="translate(160 44) rotate(40)">
        <Path d="M10 -6H68A6 6 0 0 1 68 6H10Z" fill={ink} {...line} />
        <Path d="M54 -6H68A6 6 0 0 1 68 6H54Z" fill={white} {...line} />
        <Path d="M20 -2.5H44" stroke={lilac} strokeWidth={2.5} strokeLinecap="round" />
      </G>
      <Path
        d="M-4 -17C-1 -22 1 -22 4 -17L6.5 -12.5L12 -11.5C18 -10.5 18.5 -8 14.5 -4L11 -.5L12 5C13 11 11 12.5 5.5 9.5L0 7L-5.5 9.5C-11 12.5 -13 11 -12 5L-11 -.5L-14.5 -4C-18.5 -8 -18 -10.5 -12 -11.5L-6.5 -12.5Z"
        transform="translate(160 46) scale(1.6) rotate(-12)"
        fill={amber}
        stroke={ink}
        strokeWidth={1.75}
      />
    </Svg>
  )
}
