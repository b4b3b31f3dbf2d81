/*
 * Builds a backdrop of rays and discs, with a bird, a heart and sparks around it. The rays and
 * discs sit in a group moved to (170, 102), the middle of the 340 by 204 canvas, so each ray can
 * turn about the origin. Props from the caller are spread last and replace the defaults, size and
 * view box included.
 */
import { cream, lavender, peach, white } from '@/assets/palette'
import { Circle, G, Path, Svg, type SvgProps } from '@/platform/views/svg'
import { Bird } from '../characters/Bird'
import { Heart } from '../characters/Heart'
import { Sparks } from '../things/Sparks'

/**
 * Angles in degrees, 360 / 14 or about 25.7 apart: 0, 25.7, 51.4 and so on. They differ from each
 * other, so they also serve as React keys.
 */
const rays = Array.from({ length: 14 }, (_, index) => (index * 360) / 14)

/** Lies behind an avatar of 186 in its middle. */
export const AcceptInviteAvatar = (surface: SvgProps) => (
  <Svg width={340} height={204} viewBox="0 0 340 204" aria-hidden {...surface}>
    <G transform="translate(170 102)">
      <G transform="scale(1.12 0.79)">
        {rays.map((turn) => (
          <Path
            key={turn}
            d="M-10 -88L-19 -128C-8 -134 8 -134 19 -128L10 -88Z"
            fill={peach}
            opacity={0.5}
            transform={`rotate(${turn})`}
          />
        ))}
      </G>
      <Circle r={101} fill={cream} opacity={0.7} />
      <Circle r={98} fill={lavender} opacity={0.4} />
    </G>
    <Path
      d="M6 190C20 176 42 176 56 188M284 188C298 176 320 176 334 190"
      stroke={white}
      strokeWidth={5}
      strokeLinecap="round"
      fill="none"
      opacity={0.7}
    />
    <Bird transform="translate(38 52) rotate(-8) scale(0.62)" flies mood="joyful" look={[1, 0]} />
    <Heart transform="translate(300 150) rotate(6) scale(0.62)" mood="joyful" arms="wave" />
    <Sparks
      at={[
        ['heart', 22, 118, 0.24],
        ['star', 50, 156, 0.26],
        ['star', 296, 40, 0.28],
        ['heart', 324, 80, 0.2],
        ['heart', 70, 18, 0.16],
      ]}
    />
  </Svg>
)
