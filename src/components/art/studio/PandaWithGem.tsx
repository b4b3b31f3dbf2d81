/*
 * Draws a panda holding a gem, with two more gems and some sparkles around it. The view box runs
 * from -92 to 92 across, so x 0 is the middle. The held gem is passed to Panda as a child, which
 * leaves its place in the drawing order to Panda.
 */
import { sparkle } from '@/assets/outlines'
import { ink, rose, white } from '@/assets/palette'
import { G, Path, Svg } from '@/platform/views/svg'
import { Panda } from '../characters/Panda'

/**
 * Used twice in Gem: once for the colour and once for the outline on top.
 */
const gem = 'M-20 -16H20L34 2L0 38L-34 2Z'
const facets = 'M-34 2H34M-11 2L0 37L11 2L0 -16Z'

/**
 * The pale facets have no stroke and cover the inner half of the first outline, so the outline is
 * drawn again at the end. Its width scales with the gem: at 0.62, 2.8 becomes about 1.7.
 */
const Gem = ({ transform }: { transform: string }) => (
  <G transform={transform} stroke={ink} strokeWidth={2.8} strokeLinejoin="round">
    <Path d={gem} fill={rose} />
    <Path d="M-20 -16L-34 2H-11L0 -16ZM-34 2L0 38L-11 2Z" fill="#FAD3DE" stroke="none" opacity={0.6} />
    <Path d={facets} fill="none" strokeWidth={2} />
    <Path d={gem} fill="none" />
  </G>
)

/** Would like to have some more of them. */
export const PandaWithGem = ({ size }: { size: number }) => (
  <Svg width={size} height={size} viewBox="-92 -70 184 184" aria-hidden>
    <Gem transform="translate(-64 78) rotate(-14) scale(0.62)" />
    <Gem transform="translate(66 80) rotate(12) scale(0.56)" />
    <Panda arms="hug" mood="happy" look={[0, 1]}>
      <Gem transform="translate(0 62) scale(0.78)" />
    </Panda>
    <G fill={white}>
      <Path d={sparkle} transform="translate(-70 20) scale(0.9)" />
      <Path d={sparkle} transform="translate(74 12) scale(1.1)" />
      <Path d={sparkle} transform="translate(56 -48) scale(0.6)" />
    </G>
  </Svg>
)
