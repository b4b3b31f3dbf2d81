/*
 * Draws a waving panda, a bird and the envelope below it, with a dotted trail that loops from the
 * panda's side towards the envelope. The size equals the `viewBox`, so one unit is one point of
 * the layout. The envelope is drawn before the bird, which therefore lies on top where they meet.
 */
import { lavender, lilac, white } from '@/assets/palette'
import { Path, Svg } from '@/platform/views/svg'
import { Bird } from './characters/Bird'
import { Panda } from './characters/Panda'
import { Envelope } from './things/Envelope'
import { Sparks } from './things/Sparks'

/** The panda waves to a bird that carries a letter away. */
export function InviteSentArt() {
  // Round caps turn the dashes of the trail into dots: each is 1 long plus 1.4 at either end, so
  // 3.8 are drawn and 4.2 stay free in every 8.
  return (
    <Svg width={280} height={180} viewBox="0 0 280 180" aria-hidden>
      <Path
        d="M48 52C80 12 196 0 236 32C272 62 262 138 222 158C172 180 98 180 56 162C14 142 16 92 48 52Z"
        fill={lavender}
        opacity={0.55}
      />
      <Path
        d="M196 92C210 84 226 84 236 92C246 90 254 96 254 104H182C182 96 188 91 196 92Z"
        fill={white}
        opacity={0.9}
      />
      <Path d="M26 40C34 32 46 33 51 40C58 38 64 43 64 50H14C14 43 20 38 26 40Z" fill={white} opacity={0.9} />
      <Path
        d="M124 118C150 128 168 116 158 102C148 90 132 106 148 112C166 118 178 104 180 92"
        fill="none"
        stroke={lilac}
        strokeWidth={2.8}
        strokeDasharray={[1, 7]}
        strokeLinecap="round"
      />
      <Panda transform="translate(82 82) scale(0.88)" arms="wave" mood="joyful" look={[1, -1]} />
      <Envelope transform="translate(200 95) rotate(-8) scale(0.86)" />
      <Bird transform="translate(194 46) rotate(-8) scale(0.74)" flies />
      <Sparks
        at={[
          ['heart', 146, 70, 0.18],
          ['heart', 254, 34, 0.24],
          ['star', 128, 22, 0.18],
          ['star', 238, 136, 0.2],
        ]}
      />
    </Svg>
  )
}
