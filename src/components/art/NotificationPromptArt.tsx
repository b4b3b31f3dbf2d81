/*
 * Draws one fixed scene from back to front, where a later shape covers an earlier one. The panda's
 * head comes before the phone, so the phone hides part of it, and the dark paw comes after, so it
 * grips the phone's edge. The three cards share one component and differ in height, colour and
 * sign.
 */
import { heart, star } from '@/assets/outlines'
import { amber, cream, ink, lavender, lilac, plum, rose, sky, white } from '@/assets/palette'
import { Circle, Ellipse, G, Path, Rect, Svg } from '@/platform/views/svg'
import { Bird } from './characters/Bird'
import { PandaHead } from './characters/Panda'
import { Sparks } from './things/Sparks'

/** The panda looks around a phone on which news of the family arrive. */
export function NotificationPromptArt() {
  // The phone's right edge is at x 168 and the paw is centred at 166, so the two must move
  // together or the grip is lost.
  return (
    <Svg width={280} height={196} viewBox="0 0 280 196" aria-hidden>
      <Path
        d="M58 40C92 4 190 2 226 36C262 70 262 148 220 172C172 196 96 194 56 170C14 142 22 78 58 40Z"
        fill={lavender}
        opacity={0.55}
      />
      <Sparks
        at={[
          ['heart', 40, 62, 0.26],
          ['star', 62, 28, 0.24],
          ['heart', 246, 120, 0.2],
          ['star', 228, 160, 0.2],
        ]}
      />
      <PandaHead transform="translate(178 92) rotate(10) scale(0.98)" look={[-1, 0]} />
      <G stroke={ink} strokeWidth={3} strokeLinejoin="round">
        <Rect x={84} y={22} width={84} height={158} rx={16} fill={lilac} />
        <Rect x={90} y={29} width={72} height={144} rx={10} fill={cream} strokeWidth={2.4} />
      </G>
      <News y={56} color={rose} sign={heart} />
      <News y={92} color={amber} sign={star} />
      <News y={128} color={sky} sign={heart} />
      <G transform="translate(166 118)">
        <Ellipse rx={10.5} ry={9} fill={ink} />
        <Path d="M-7 -3H-3M-7 3H-3" stroke={plum} strokeWidth={2.2} strokeLinecap="round" />
      </G>
      <Bird transform="translate(74 150) scale(0.62)" mood="joyful" />
      <G transform="translate(164 26)">
        <Circle r={13} fill="#F03D3D" stroke={ink} strokeWidth={2.8} />
        <Path d="M0 -6V1M0 5.6V5.7" stroke={white} strokeWidth={3.4} strokeLinecap="round" />
      </G>
    </Svg>
  )
}

/**
 * Draws one card around its own middle, so y is the centre and not the top. At y 56 it spans 42 to
 * 70, and the next, at 92, starts at 78, which leaves a gap of 8.
 */
const News = ({ y, color, sign }: { y: number; color: string; sign: string }) => (
  <G transform={`translate(126 ${y})`}>
    <Rect x={-31} y={-14} width={62} height={28} rx={9} fill={white} stroke={lavender} strokeWidth={1.5} />
    <Circle cx={-18} r={8.5} fill={color} />
    <Path d={sign} fill={white} transform="translate(-18 0) scale(0.12)" />
    <Path d="M-4 -4H22M-4 4.5H12" stroke={lilac} strokeOpacity={0.45} strokeWidth={4} strokeLinecap="round" />
  </G>
)
