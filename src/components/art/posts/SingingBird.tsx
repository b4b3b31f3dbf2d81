/*
 * Shows a singing bird with a note in a speech bubble, with or without a shadow on the ground.
 * Both pictures share the same inner drawing and a view box of 114 by 112, twice their default
 * size.
 */
import { ink, white } from '@/assets/palette'
import { Ellipse, G, Path, Svg, type SvgProps } from '@/platform/views/svg'
import { Bird } from '../characters/Bird'

/** Stands for a recording. */
export const SingingBird = (surface: SvgProps) => (
  <Svg width={57} height={56} viewBox="0 0 114 112" aria-hidden {...surface}>
    <Song />
  </Svg>
)

/**
 * The shadow is painted first, so that the bird stands over it.
 */
export const SingingBirdWithShadow = (surface: SvgProps) => (
  <Svg width={57} height={56} viewBox="0 0 114 112" aria-hidden {...surface}>
    <Ellipse cx={48} cy={103} rx={32} ry={5} fill={ink} opacity={0.25} />
    <Song />
  </Svg>
)

/**
 * Returns bare shapes, so it needs an Svg around it. It can be defined below its users because
 * they read it only when they render.
 */
const Song = () => (
  <>
    <Bird transform="translate(47 62) rotate(6) scale(0.92)" plumage="cream" mood="joyful" sings />
    <G stroke={ink} strokeLinecap="round" strokeLinejoin="round">
      <Path
        d="M92 4C103 4 110 11 110 20C110 29 103 36 92 36C90 36 88 35.7 86 35L78 40L80 31C76 28 74 24 74 20C74 11 81 4 92 4Z"
        fill="#EFA79D"
        strokeWidth={2.8}
      />
      <Path d="M89 26V13L98 11V23" fill="none" stroke={white} strokeWidth={3} />
      <Path d="M86.5 26A2.5 2.5 0 1 0 89 26M95.5 23A2.5 2.5 0 1 0 98 23" fill={white} stroke={white} strokeWidth={2} />
    </G>
  </>
)
