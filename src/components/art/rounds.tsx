/*
 * Offers small pictures that share one frame, whose view box runs from -50 to 50 both ways. The
 * origin is therefore the middle, and characters need only a small shift and a scale to fit. Sizes
 * are settled by the order of spreading: the frame's default, then the picture's own, then the
 * caller's.
 */
import { star } from '@/assets/outlines'
import { amber, ink, lavender, lilac, peach, sky, white } from '@/assets/palette'
import { Circle, Path, Svg, type SvgProps } from '@/platform/views/svg'
import { PandaHead } from './characters/Panda'
import { Person } from './characters/Person'
import { Star } from './characters/Star'
import { Envelope } from './things/Envelope'
import { Tile } from './things/Tile'

/**
 * The children arrive inside the spread props, which is why the tag has no body.
 */
const Round = (surface: SvgProps) => <Svg width={50} height={50} viewBox="-50 -50 100 100" aria-hidden {...surface} />

/** Stands for a child or a follower without a picture. */
export const BabyAvatar = (surface: SvgProps) => (
  <Round {...surface}>
    <Tile width={100} height={100} radius={50} air={peach}>
      <Person mood="joyful" transform="translate(0 10) scale(0.84)" />
    </Tile>
  </Round>
)

/**
 * The ring reaches 47 + 5 / 2 = 49.5, just inside the frame's 50.
 */
export const PandaInCircle = (surface: SvgProps) => (
  <Round {...surface}>
    <Circle r={47} fill={lavender} stroke={lilac} strokeWidth={5} />
    <PandaHead transform="translate(0 6) scale(0.74)" />
  </Round>
)

/**
 * The 60 replaces the frame's 50, but a width or height from the caller comes later and wins.
 */
export const SmilingStar = (surface: SvgProps) => (
  <Round width={60} height={60} {...surface}>
    <Star mood="joyful" transform="scale(1.1)" />
  </Round>
)

/** A message that waits to be opened. */
export const EnvelopeArt = (surface: SvgProps) => (
  <Round width={38} height={38} {...surface}>
    <Envelope transform="scale(1.34)" />
  </Round>
)

/** The day of a birth. */
export const BirthArt = (surface: SvgProps) => (
  <Round {...surface}>
    <Tile width={100} height={100} radius={14} air={sky}>
      <Person mood="joyful" transform="translate(0 20) scale(0.76)" />
      <Path
        d="M-18 -10L3 -46L22 -8C10 -14 -6 -15 -18 -10Z"
        fill={lilac}
        stroke={ink}
        strokeWidth={3}
        strokeLinejoin="round"
      />
      <Path d="M-7 -24C0 -22 8 -21 14 -23" stroke={white} strokeWidth={4} strokeLinecap="round" fill="none" />
      <Path d={star} fill={amber} stroke={ink} strokeWidth={9} transform="translate(3 -43) scale(0.24)" />
    </Tile>
  </Round>
)
