/*
 * Draws a small model of a timeline screen: a coloured header with a round avatar, two strokes in
 * place of text, and five tiles below. Each tile is placed by its middle, and whatever is drawn in
 * it uses coordinates that start from that middle and is clipped at the tile's round corners. The
 * tiles hold a photo, a sound wave, a written note, a child beside a ruler and a cat with a play
 * button.
 */
import { heart } from '@/assets/outlines'
import { amber, cream, ink, lavender, leaf, lilac, peach, rose, sky, white } from '@/assets/palette'
import { Circle, G, Path, Rect, Svg } from '@/platform/views/svg'
import { audioTileBg, bgDefault, grdSplash, journalTileBg, measurementTileBg } from '../../tokens/colors'
import { Child } from '../characters/Child'
import { Person } from '../characters/Person'
import { Pet } from '../characters/Pet'
import { Tile } from '../things/Tile'

/** A Timeline with a tile of every kind. */
export function TimelineSlide({ width = 182, height = 383 }: { width?: number; height?: number }) {
  // The grid is worked out by hand, so a changed tile size needs new middles as well. The wide
  // tile spans x 12 to 170; the small ones are 75 wide around 49.5 and 132.5, which gives 12 to 87
  // and 95 to 170 with a gap of 8. The avatar is a tile of 50 with radius 25, hence a circle, and
  // the white disc of radius 29 behind it leaves a rim of 4.
  return (
    <Svg width={width} height={height} viewBox="0 0 182 383" preserveAspectRatio="xMidYMid slice" aria-hidden>
      <Rect width={182} height={383} fill={bgDefault} />
      <Path d="M0 0H182V62C130 84 52 84 0 62Z" fill={grdSplash[0]} />
      <G transform="translate(91 62)">
        <Circle r={29} fill={white} />
        <Tile width={50} height={50} radius={25} air={peach}>
          <Person transform="translate(0 6) scale(0.5)" mood="joyful" />
        </Tile>
      </G>
      <Path d="M70 103H112M80 113H102" stroke={lavender} strokeWidth={5} strokeLinecap="round" />

      <Tile transform="translate(91 168)" width={158} height={84} radius={12} air={sky} ground={leaf}>
        <Circle cx={56} cy={-26} r={11} fill={amber} />
        <Child transform="translate(-22 4) scale(0.6)" arms="up" mood="joyful" clothes={rose} />
        <Pet kind="dog" transform="translate(36 14) scale(0.5)" />
      </Tile>

      <Tile transform="translate(49.5 250)" width={75} height={66} radius={12} air={audioTileBg}>
        <Path
          d="M-24 -4V4M-16 -10V10M-8 -17V17M0 -8V8M8 -14V14M16 -6V6M24 -3V3"
          stroke={lilac}
          strokeWidth={4}
          strokeLinecap="round"
        />
      </Tile>
      <Tile transform="translate(132.5 250)" width={75} height={66} radius={12} air={journalTileBg}>
        <Path d="M-23 -15H23M-23 -5H23M-23 5H14M-23 15H2" stroke={white} strokeWidth={4} strokeLinecap="round" />
        <Path d={heart} fill={rose} transform="translate(20 17) scale(0.18)" />
      </Tile>

      <Tile transform="translate(49.5 332)" width={75} height={82} radius={12} air={measurementTileBg}>
        <Rect x={-26} y={-32} width={14} height={64} rx={4} fill={amber} />
        <Path d="M-26 -22H-19M-26 -10H-21M-26 2H-19M-26 14H-21M-26 26H-19" stroke={white} strokeWidth={2.4} />
        <Child transform="translate(14 0) scale(0.42)" who="girl" clothes={sky} />
      </Tile>
      <Tile transform="translate(132.5 332)" width={75} height={82} radius={12} air={lavender} ground={cream}>
        <Pet kind="cat" transform="translate(-5 -4) scale(0.5)" />
        <G transform="translate(22 26)">
          <Circle r={11} fill={white} />
          <Path d="M-3 -4.6L5.4 0L-3 4.6Z" fill={ink} stroke={ink} strokeWidth={1.6} strokeLinejoin="round" />
        </G>
      </Tile>
    </Svg>
  )
}
