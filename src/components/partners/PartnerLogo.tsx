/*
 * Draws partner logos as vectors, each from a hand-made sign and a name built of pen strokes.
 * `PartnerLogo` looks up the entry, lets `lettering` turn the text into strokes with their x
 * positions, and sets these to the right of the sign in one shared coordinate system. There the
 * base line is y = 0 and heights are negative. The sign brings its own colours, while the strokes
 * of the name take theirs from the group around them.
 */
import type { ReactNode } from 'react'
import { lettering } from '@/assets/lettering'
import { Circle, G, Path, Svg } from '@/platform/views/svg'
import type { Partner } from './codes'

interface Logo {
  text: string
  color: string
  /**
   * Stroke width of the letters, in units of the view box, so it scales with the logo.
   */
  pen: number
  spacing?: number
  /**
   * Degrees for `skewX`. As up is negative, a negative slant leans to the right: at -12, a point
   * 40 above the base line moves about 8.5 to the right.
   */
  slant?: number
  /**
   * Cuts the stroke ends off straight; corners within a stroke stay round.
   */
  isSharp?: boolean
  /** Stands left of the name, 60 wide on the base line. */
  sign: ReactNode
}

/**
 * The key type demands an entry for each partner in `codes.ts`, so a new one there does not
 * compile without a logo.
 */
export const PartnersLogos: Record<Partner | 'Drennix', Logo> = {
  Tazel: {
    text: 'tazel',
    color: '#2B8A94',
    pen: 11,
    sign: (
      <>
        <Path
          d="M3 -23H26V0H3ZM35 -23H58V0H35Z"
          fill="#2B8A94"
          stroke="#2B8A94"
          strokeWidth={6}
          strokeLinejoin="round"
        />
        <Path d="M19 -55H42V-32H19Z" fill="#F2A65A" stroke="#F2A65A" strokeWidth={6} strokeLinejoin="round" />
      </>
    ),
  },
  Morvelle: {
    text: 'MORVELLE',
    color: '#6B4F4F',
    pen: 3,
    spacing: 9,
    sign: (
      <Path
        d="M30 4V-44M30 -8C14 -8 8 -18 8 -28C22 -28 30 -20 30 -8C30 -20 38 -28 52 -28C52 -18 46 -8 30 -8M30 -30C20 -34 20 -46 30 -54C40 -46 40 -34 30 -30"
        fill="none"
        stroke="#B08968"
        strokeWidth={3}
        strokeLinejoin="round"
      />
    ),
  },
  Ostrin: {
    text: 'ostrin',
    color: '#D9603B',
    pen: 9,
    sign: (
      <>
        <Path d="M30 -62C46 -62 54 -40 54 -24C54 -8 44 2 30 2C16 2 6 -8 6 -24C6 -40 14 -62 30 -62Z" fill="#F7C59F" />
        <Path d="M6 -26L16 -18L25 -28L35 -18L44 -28L54 -22C53 -7 43 2 30 2C16 2 6 -9 6 -26Z" fill="#D9603B" />
      </>
    ),
  },
  Pavrin: {
    text: 'PAVRIN',
    color: '#274060',
    pen: 9,
    spacing: 3,
    isSharp: true,
    sign: (
      <>
        <Circle cx={30} cy={-24} r={27} fill="none" stroke="#274060" strokeWidth={5} />
        <Path d="M30 -46L37 -24H23Z" fill="#E4572E" />
        <Path d="M30 -2L37 -24H23Z" fill="#274060" />
      </>
    ),
  },
  Quolby: {
    text: 'quolby',
    color: '#7A4EAB',
    pen: 10,
    sign: (
      <>
        <Circle cx={30} cy={-26} r={28} fill="#F6C945" />
        <Path d="M7 -42C20 -28 40 -28 53 -42A28 28 0 0 1 57 -20C42 -8 18 -8 3 -20A28 28 0 0 1 7 -42Z" fill="#7A4EAB" />
      </>
    ),
  },
  Drennix: {
    text: 'DRENNIX',
    color: '#1F2A44',
    pen: 8,
    spacing: 3,
    slant: -12,
    isSharp: true,
    sign: <Path d="M2 -4H34M10 -20H44M18 -36H54" fill="none" stroke="#27AE8F" strokeWidth={8} />,
  },
}

interface PartnerLogoProps {
  partner: Partner | 'Drennix'
  width: number
  height: number
}

/** The partner's logo, as large as fits. */
export function PartnerLogo({ partner, width, height }: PartnerLogoProps) {
  const { text, color, pen, spacing, slant = 0, isSharp = false, sign } = PartnersLogos[partner]
  const name = lettering(text, spacing)

  // The name starts at 80. If it is 200 wide, the box runs from -6 to 292 and leaves 12 free after
  // its end at 280.
  return (
    <Svg width={width} height={height} viewBox={`-6 -70 ${name.width + 98} 96`} role="img" aria-label={partner}>
      {sign}
      <G
        transform={`translate(80 0) skewX(${slant})`}
        fill="none"
        stroke={color}
        strokeWidth={pen}
        strokeLinecap={isSharp ? 'butt' : 'round'}
        strokeLinejoin="round"
      >
        {name.strokes.map(({ d, x }) => (
          <Path key={x} d={d} transform={`translate(${x} 0)`} />
        ))}
      </G>
    </Svg>
  )
}
