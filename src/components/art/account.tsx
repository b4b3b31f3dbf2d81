import { ink, lavender, white } from '@/assets/palette'
import { Circle, Path, Svg } from '@/platform/views/svg'
import { Heart } from './characters/Heart'
import { Star } from './characters/Star'
import { Envelope } from './things/Envelope'
import { Sparks } from './things/Sparks'

/** A heart that brings a letter. */
export const MailboxPicture = () => (
  <Svg width={170} height={96} viewBox="0 0 170 96" aria-hidden>
    <Circle cx={118} cy={62} r={62} fill={white} opacity={0.45} />
    <Sparks
      at={[
        ['heart', 40, 26, 0.16],
        ['star', 62, 78, 0.15],
        ['star', 150, 20, 0.13],
      ]}
    />
    <Heart transform="translate(124 36) rotate(8) scale(0.72)" mood="joyful" arms="none" legs={false} />
    <Envelope transform="translate(102 70) rotate(-8) scale(0.82)" />
  </Svg>
)

/** A star with a ribbon. */
export const AchievementsPicture = () => (
  <Svg width={170} height={96} viewBox="0 0 170 96" aria-hidden>
    <Circle cx={116} cy={54} r={62} fill={white} opacity={0.45} />
    <Sparks
      at={[
        ['star', 42, 70, 0.15],
        ['heart', 60, 22, 0.15],
        ['heart', 156, 76, 0.14],
      ]}
    />
    <Path
      d="M100 62L84 104L100 98L110 112L120 66ZM128 62L144 104L128 98L118 112L110 66Z"
      fill={lavender}
      stroke={ink}
      strokeWidth={2.4}
      strokeLinejoin="round"
    />
    <Star transform="translate(114 44) rotate(-6) scale(0.92)" mood="joyful" />
  </Svg>
)
