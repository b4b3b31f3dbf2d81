/*
 * Draws a locked box with a panda peeping out from behind it and two tilted photos above. Depth
 * comes from paint order alone: the photos come first, then the head, then the box that hides the
 * lower part of the head, and last the two paws, which reach over the rim at y 236. Moving the box
 * therefore means moving the head, paws, lock and side shade too, as each has its own absolute
 * coordinates.
 */
import { heart } from '@/assets/outlines'
import { amber, cream, ink, lavender, lilac, peach, rose, white } from '@/assets/palette'
import { Circle, G, Path, Rect, Svg } from '@/platform/views/svg'
import { grdSplash } from '../../tokens/colors'
import { PandaHead } from '../characters/Panda'
import { Person } from '../characters/Person'
import { Pet } from '../characters/Pet'
import { Photo } from '../things/Photo'
import { Sparks } from '../things/Sparks'

/** The panda keeps the family's photos in a box with a lock. */
export function StorageSlide({ width = 182, height = 383 }: { width?: number; height?: number }) {
  // The lock is built around x 91, the middle of the 182 wide scene: its body runs from 77 to 105
  // and its shackle from 83 to 99. The heart stands outside the stroked group, so it gets no
  // outline and stays a plain keyhole.
  return (
    <Svg width={width} height={height} viewBox="0 0 182 383" preserveAspectRatio="xMidYMid slice" aria-hidden>
      <Rect width={182} height={383} fill={grdSplash[0]} />
      <Circle cx={91} cy={170} r={124} fill={white} opacity={0.18} />
      <Circle cx={91} cy={170} r={88} fill={white} opacity={0.22} />
      <Sparks
        at={[
          ['star', 28, 52, 0.28],
          ['star', 150, 38, 0.22],
          ['heart', 26, 176, 0.22],
          ['heart', 160, 160, 0.26],
          ['star', 92, 26, 0.18],
        ]}
      />
      <Photo transform="translate(50 116) rotate(-12)" width={50} height={60} air={peach} ground={rose}>
        <Person transform="translate(0 8) scale(0.46)" mood="joyful" />
      </Photo>
      <Photo transform="translate(132 112) rotate(11)" width={50} height={60}>
        <Pet kind="dog" transform="translate(0 4) scale(0.44)" />
      </Photo>
      <PandaHead transform="translate(91 198) scale(1.1)" look={[0, -1]} />
      <G stroke={ink} strokeWidth={2.8} strokeLinejoin="round" strokeLinecap="round">
        <Rect x={24} y={236} width={134} height={92} rx={16} fill={cream} />
        <Path d="M24 262H158" fill="none" />
        <Circle cx={91} cy={282} r={25} fill={lavender} />
        <Path d="M83 279V272C83 261 99 261 99 272V279" fill="none" />
        <Rect x={77} y={278} width={28} height={21} rx={6} fill={amber} />
      </G>
      <Path d={heart} fill={ink} transform="translate(91 289) scale(0.11)" />
      <Path
        d="M150 246V318C150 322 146 326 142 326H152C156 322 157 318 157 312V252C157 248 154 245 150 246Z"
        fill={lilac}
        opacity={0.25}
      />
      <G fill={ink}>
        <Path d="M44 226C56 226 58 246 46 248C36 248 34 228 44 226ZM138 226C126 226 124 246 136 248C146 248 148 228 138 226Z" />
      </G>
    </Svg>
  )
}
