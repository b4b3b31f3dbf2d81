/*
 * Draws a bird that carries a sleeping child in a cloth hung from two cords. The order of the
 * shapes makes the depth: the cloth comes after the child and hides its lower part, and the bird
 * comes last, over the upper ends of the cords.
 */
import { ink, lavender, lilac, white } from '@/assets/palette'
import { Circle, G, Path, Svg } from '@/platform/views/svg'
import { Bird } from './characters/Bird'
import { Person } from './characters/Person'
import { Blob } from './things/Blob'
import { Cloud } from './things/Cloud'
import { Sparks } from './things/Sparks'

/**
 * Given alone, either one leaves the other at its default: a `width` of 130 halves the drawing and
 * centres it in a height of 170.
 */
interface PictureProps {
  width?: number
  height?: number
}

/** The bird brings a baby that sleeps in a cloth. */
export function ChildExpecting({ width = 260, height = 170 }: PictureProps) {
  return (
    <Svg width={width} height={height} viewBox="0 0 260 170" aria-hidden>
      <Blob transform="translate(130 86) scale(1.18 1)" />
      <Cloud transform="translate(48 70) scale(1.1)" />
      <Cloud transform="translate(214 142) scale(1.3)" />
      <Sparks
        at={[
          ['star', 70, 26, 0.26],
          ['star', 222, 52, 0.22],
          ['heart', 42, 112, 0.26],
          ['heart', 200, 100, 0.2],
          ['star', 84, 146, 0.18],
        ]}
      />
      <Path d="M98 112L126 58L134 58L162 112" fill="none" stroke={ink} strokeWidth={2.8} strokeLinejoin="round" />
      <Person mood="asleep" transform="translate(130 100) scale(0.56)" />
      <Path d={cloth} fill={white} stroke={ink} strokeWidth={2.8} strokeLinejoin="round" />
      <Path d="M160 118C162 138 152 156 132 158C146 152 154 138 153 122Z" fill={lilac} opacity={0.22} />
      <G fill={lavender}>
        <Circle cx={112} cy={130} r={4} />
        <Circle cx={130} cy={138} r={4} />
        <Circle cx={146} cy={128} r={4} />
        <Circle cx={122} cy={150} r={4} />
      </G>
      <Bird transform="translate(130 36) scale(0.66)" flies look={[0, 1]} />
    </Svg>
  )
}

/**
 * The upper edge sags from 108 at both ends to 123 in the middle, and the child shows above it.
 * The cords end at 98 and 162, just inside its corners. The shade and the dots are drawn in the
 * same units, so a change of this outline concerns them too.
 */
const cloth = 'M96 108C108 128 152 128 164 108C170 134 158 160 130 160C102 160 90 134 96 108Z'
