import { heart } from '@/assets/outlines'
import { ink, lilac, rose, white } from '@/assets/palette'
import { Circle, G, Path, Svg } from '@/platform/views/svg'
import { Bird } from '../characters/Bird'
import { Heart } from '../characters/Heart'
import { PandaHead } from '../characters/Panda'
import { Blob } from '../things/Blob'
import { Sparks } from '../things/Sparks'

/** The panda and the bird have something nice to say. */
export const FirstCommentArt = () => (
  <Svg width={220} height={165} viewBox="-110 -82 220 165" aria-hidden>
    <Blob />
    <PandaHead transform="translate(-36 26) scale(0.74)" mood="joyful" look={[0.8, -0.6]} />
    <Bird transform="translate(48 34) scale(0.68)" look={[-0.8, -0.4]} />
    <G stroke={ink} strokeWidth={2.8} strokeLinejoin="round">
      <Path
        d="M-62 -66H-18C-10 -66 -6 -61 -6 -54V-40C-6 -32 -10 -28 -18 -28H-26L-36 -18L-38 -28H-62C-70 -28 -74 -32 -74 -40V-54C-74 -61 -70 -66 -62 -66Z"
        fill={white}
      />
      <Path
        d="M24 -46H62C69 -46 73 -42 73 -35V-25C73 -18 69 -14 62 -14H56L52 -5L44 -14H24C17 -14 13 -18 13 -25V-35C13 -42 17 -46 24 -46Z"
        fill={lilac}
      />
    </G>
    <Path d={heart} fill={rose} transform="translate(-40 -46) scale(0.3)" />
    <G fill={white}>
      <Circle cx={31} cy={-30} r={3.4} />
      <Circle cx={43} cy={-30} r={3.4} />
      <Circle cx={55} cy={-30} r={3.4} />
    </G>
    <Sparks
      at={[
        ['star', 6, -66, 0.18],
        ['heart', 92, -4, 0.18],
      ]}
    />
  </Svg>
)

/** A heart looks out for others. */
export const FirstLikeArt = () => (
  <Svg width={220} height={165} viewBox="-110 -82 220 165" aria-hidden>
    <Blob />
    <Heart transform="translate(0 12) scale(1.05)" arms="wave" look={[0.6, -1]} />
    <Sparks
      at={[
        ['heart', 62, -36, 0.3],
        ['star', -60, -38, 0.22],
        ['heart', -72, 14, 0.2],
        ['star', 78, 22, 0.18],
      ]}
    />
  </Svg>
)
