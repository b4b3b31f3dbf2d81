/*
 * Builds a still picture from back to front: blob, sparks, panda, child and then two blocks. The
 * figures are placed by `transform`, while the blocks are drawn straight in the units of the
 * `viewBox`.
 */
import { star } from '@/assets/outlines'
import { amber, ink, peach, sky, white } from '@/assets/palette'
import { G, Path, Rect, Svg } from '@/platform/views/svg'
import { Child } from './characters/Child'
import { Panda } from './characters/Panda'
import { Blob } from './things/Blob'
import { Sparks } from './things/Sparks'

/**
 * Other proportions don't distort the picture: it is fitted in and centred. At 130 by 170 it is
 * drawn 130 by 85, with 42.5 free above and below.
 */
interface PictureProps {
  width?: number
  height?: number
}

/** A baby sits with its panda and its blocks. */
export function ChildBorn({ width = 260, height = 170 }: PictureProps) {
  // The signs on the blocks are paths of their own and must be moved along with them. The star
  // sits at the middle of the upper block, near 33, 116, and repeats its turn of -6 degrees.
  return (
    <Svg width={width} height={height} viewBox="0 0 260 170" aria-hidden>
      <Blob transform="translate(130 88) scale(1.18 1)" fill={peach} />
      <Sparks
        at={[
          ['star', 44, 36, 0.24],
          ['heart', 216, 30, 0.28],
          ['star', 240, 76, 0.18],
          ['heart', 28, 84, 0.2],
        ]}
      />
      <Panda transform="translate(186 92) scale(0.7)" mood="joyful" look={[-1, 0]} />
      <Child transform="translate(104 72) scale(0.94)" arms="up" mood="joyful" />
      <G stroke={ink} strokeWidth={2.8} strokeLinejoin="round">
        <Rect x={30} y={130} width={28} height={28} rx={5} fill={sky} />
        <Rect x={20} y={103} width={27} height={27} rx={5} fill={amber} transform="rotate(-6 33 116)" />
      </G>
      <Path
        d="M39 139V149M39 139H45C49 139 49 144 45 144H39M45 144C50 144 50 149 45 149H39"
        fill="none"
        stroke={white}
        strokeWidth={2.8}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <Path d={star} transform="translate(33 116) rotate(-6) scale(0.2)" fill={white} />
    </Svg>
  )
}
