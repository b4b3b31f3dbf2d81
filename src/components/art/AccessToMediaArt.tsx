/*
 * Draws three tilted photos, of a girl, a cat and a panda, over a lavender ground with a pale
 * hill. The panda's is the largest; it stands between the others and is drawn last. Each figure
 * lies inside its `Photo`, so it moves and tilts along with it.
 */
import { cream, lavender, peach, rose } from '@/assets/palette'
import { Path, Rect, Svg } from '@/platform/views/svg'
import { PandaHead } from './characters/Panda'
import { Person } from './characters/Person'
import { Pet } from './characters/Pet'
import { Photo } from './things/Photo'
import { Sparks } from './things/Sparks'

/** Pictures of the phone's library, 207 by 137. */
export function AccessToMediaArt({ width = 207, height = 137 }: { width?: number; height?: number }) {
  // `slice` fills the given size and cuts off what juts out. At 207 by 100 the scale stays 1, and
  // 18.5 units are lost at the top and as many at the bottom, so whatever matters should keep away
  // from the edges.
  return (
    <Svg width={width} height={height} viewBox="0 0 207 137" preserveAspectRatio="xMidYMid slice" aria-hidden>
      <Rect width={207} height={137} fill={lavender} />
      <Path d="M0 96C50 70 150 74 207 104V137H0Z" fill={cream} opacity={0.6} />
      <Photo transform="translate(38 62) rotate(-9)" width={58} height={70} air={peach} ground={rose}>
        <Person who="girl" mood="joyful" transform="translate(0 10) scale(0.56)" />
      </Photo>
      <Photo transform="translate(169 64) rotate(8)" width={58} height={70}>
        <Pet kind="cat" transform="translate(0 8) scale(0.52)" />
      </Photo>
      <Photo transform="translate(104 66) rotate(-1)" width={66} height={82} air={cream} ground={lavender}>
        <PandaHead mood="joyful" transform="translate(0 10) scale(0.6)" />
      </Photo>
      <Sparks
        at={[
          ['star', 14, 16, 0.22],
          ['heart', 190, 122, 0.24],
          ['heart', 18, 120, 0.18],
          ['star', 150, 14, 0.18],
        ]}
      />
    </Svg>
  )
}
