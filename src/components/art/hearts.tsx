import { amber, cream, ink, lavender, lilac, white } from '@/assets/palette'
import { G, Path, Rect, Svg, type SvgProps } from '@/platform/views/svg'
import { Heart } from './characters/Heart'
import { Envelope } from './things/Envelope'
import { Sparks } from './things/Sparks'

/** Wonders where everything has gone. */
export const HeartLookingUp = (surface: SvgProps) => (
  <Svg width={104} height={84} viewBox="-58 -42 116 94" aria-hidden {...surface}>
    <Heart mood="sad" look={[0.4, -1.6]} arms="rest" />
  </Svg>
)

/** Works on an album that is not ready yet. */
export const ComingSoonHeart = (surface: SvgProps) => (
  <Svg width={120} height={120} viewBox="0 0 120 120" aria-hidden {...surface}>
    <Sparks
      at={[
        ['star', 16, 30, 0.2],
        ['heart', 106, 22, 0.18],
        ['star', 108, 66, 0.16],
      ]}
    />
    <Heart transform="translate(58 46) scale(0.92)" mood="joyful" legs={false} arms="none" />
    <G stroke={ink} strokeWidth={2.8} strokeLinecap="round" strokeLinejoin="round">
      <Path
        d="M60 82C46 72 28 72 12 77V111C28 106 46 107 60 115C74 107 92 106 108 111V77C92 72 74 72 60 82Z"
        fill={lilac}
      />
      <Path
        d="M60 80C48 71 32 70 18 74V104C32 101 48 102 60 110C72 102 88 101 102 104V74C88 70 72 71 60 80Z"
        fill={cream}
      />
      <Path d="M60 80V110" fill="none" />
      <Rect x={27} y={80} width={20} height={14} rx={3} fill={lavender} transform="rotate(3 37 87)" />
      <Rect x={73} y={80} width={20} height={14} rx={3} fill={amber} transform="rotate(-3 83 87)" />
    </G>
    <Path
      d="M26 64C30 60 36 64 34 74M90 64C86 60 80 64 82 74"
      fill="none"
      stroke={ink}
      strokeWidth={3.6}
      strokeLinecap="round"
    />
  </Svg>
)

/** Brings a message. */
export const HeartWithLetter = (surface: SvgProps) => (
  <Svg width={340} height={340} viewBox="0 0 170 170" aria-hidden {...surface}>
    <Sparks
      at={[
        ['heart', 24, 44, 0.26],
        ['star', 144, 34, 0.28],
        ['heart', 152, 88, 0.2],
        ['star', 16, 104, 0.2],
        ['heart', 112, 14, 0.16],
      ]}
    />
    <Path d="M20 74H4M24 86H10M22 98H2" stroke={white} strokeWidth={3} strokeLinecap="round" opacity={0.8} />
    <Heart transform="translate(85 72) rotate(6) scale(1.16)" mood="joyful" arms="up" />
    <Envelope transform="translate(86 126) rotate(-6) scale(0.9)" />
  </Svg>
)
