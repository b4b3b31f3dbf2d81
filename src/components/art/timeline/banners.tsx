/*
 * Draws the art of two banners on a shared surface, Banner, which keeps a scene of 350 by 120
 * whole and pushes it to the lower right. On a card of 700 by 120 the scene keeps its scale and
 * takes the right half. The scene reaches Banner as the children among its props, so the spread
 * there both draws it and lets the caller override the defaults.
 */
import { sparkle } from '@/assets/outlines'
import { amber, lavender, peach, rose, white } from '@/assets/palette'
import { Circle, G, Path, Svg, type SvgProps } from '@/platform/views/svg'
import { Bird } from '../characters/Bird'
import { Heart } from '../characters/Heart'
import { Panda } from '../characters/Panda'
import { Sparks } from '../things/Sparks'

/** Fills a card of any size: its scene keeps its form and stands in the lower right corner. */
const Banner = (surface: SvgProps) => (
  <Svg width="100%" height="100%" viewBox="0 0 350 120" preserveAspectRatio="xMaxYMax meet" aria-hidden {...surface} />
)

/**
 * The pale disc comes first as a ground for the figures, and the panda last, so it stands in front
 * of the heart where they overlap.
 */
export const InviteBannerArt = (surface: SvgProps) => (
  <Banner {...surface}>
    <Circle cx={300} cy={92} r={58} fill={white} opacity={0.35} />
    <Sparks
      at={[
        ['heart', 258, 28, 0.16],
        ['star', 336, 18, 0.16],
        ['heart', 340, 60, 0.13],
      ]}
    />
    <Bird transform="translate(326 38) rotate(8) scale(0.36)" flies mood="joyful" />
    <Heart transform="translate(262 96) rotate(-8) scale(0.42)" mood="winking" arms="up" legs={false} />
    <Panda transform="translate(304 74) scale(0.56)" arms="wave" mood="joyful" />
  </Banner>
)

/**
 * Angles from 0 to 324 in steps of 36, a full turn for ten rays. Each ray starts 40 from the
 * centre, and the disc of 46 painted later covers its inner end.
 */
const rays = Array.from({ length: 10 }, (_, index) => index * 36)

/** Leaves its middle right to the badge that lies over it. */
export const AchievementBannerArt = (surface: SvgProps) => (
  <Banner {...surface}>
    <G transform="translate(295 60)">
      {rays.map((turn) => (
        <Path key={turn} d="M-7 -40L-12 -78H12L7 -40Z" fill={peach} opacity={0.55} transform={`rotate(${turn})`} />
      ))}
      <Circle r={46} fill={white} opacity={0.7} />
    </G>
    <Path d={sparkle} fill={amber} transform="translate(242 26) scale(0.7)" />
    <Path d={sparkle} fill={rose} transform="translate(338 98) scale(0.8)" />
    <Path d={sparkle} fill={lavender} transform="translate(246 98) scale(0.5)" />
    <Path d={sparkle} fill={amber} transform="translate(336 18) scale(0.45)" />
  </Banner>
)
