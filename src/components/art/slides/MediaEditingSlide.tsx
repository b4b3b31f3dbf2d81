/*
 * Composes a portrait photo of a girl in a party hat, with stickers and white corner marks over
 * it. The background is painted first, then the child, the hat, the stickers and the marks. The
 * marks end at y 294, and below them only the background goes on to 383.
 */
import { heart, star } from '@/assets/outlines'
import { amber, cream, ink, lilac, peach, rose, sky, white } from '@/assets/palette'
import { Circle, G, Path, Rect, Svg } from '@/platform/views/svg'
import { Child } from '../characters/Child'

/** A photo with stickers on it. Its lower end is left to the magic wand. */
export function MediaEditingSlide({ width = 182, height = 383 }: { width?: number; height?: number }) {
  // Slicing fills the whole area and crops what doesn't fit: at 182 by 300 the scale stays 1 and
  // 41.5 is lost at top and bottom. Strokes shrink with their shapes, so the stickers' 16 at a
  // scale of 0.42 gives a white rim about 6.7 wide.
  return (
    <Svg width={width} height={height} viewBox="0 0 182 383" preserveAspectRatio="xMidYMid slice" aria-hidden>
      <Rect width={182} height={383} fill={peach} />
      <Circle cx={91} cy={150} r={104} fill={cream} opacity={0.55} />
      <Path d="M0 276C50 244 132 248 182 280V383H0Z" fill={rose} opacity={0.5} />
      <Child transform="translate(91 170) scale(1.2)" who="girl" arms="cheeks" mood="joyful" clothes={sky} />
      <G stroke={ink} strokeWidth={2.8} strokeLinejoin="round">
        <Path d="M60 122L88 60L116 122C100 130 76 130 60 122Z" fill={lilac} />
        <Path
          d="M68 106C80 112 98 111 109 106M76 88C84 92 94 92 101 88"
          fill="none"
          stroke={white}
          strokeWidth={4}
          strokeLinecap="round"
        />
        <Path d={star} fill={amber} transform="translate(88 58) rotate(-8) scale(0.34)" strokeWidth={8} />
      </G>
      <G stroke={white} strokeWidth={16} strokeLinejoin="round">
        <Path d={heart} fill={rose} transform="translate(36 78) rotate(-16) scale(0.42)" />
        <Path d={star} fill={amber} transform="translate(152 96) rotate(14) scale(0.46)" />
        <Path d={heart} fill={lilac} transform="translate(154 246) rotate(12) scale(0.34)" />
      </G>
      <Path
        d="M18 30V18H30M152 18H164V30M164 282V294H152M30 294H18V282"
        fill="none"
        stroke={white}
        strokeWidth={3.4}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}
