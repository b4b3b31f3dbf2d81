/*
 * Holds six decorated portraits and shows one of them by name. Each scene is a fragment drawn in
 * the same space of 230 by 335, and EditorSlide supplies the surface with that view box, cropping
 * what does not fit the asked size. The helpers above the scenes draw stickers, hills and
 * accessories; the accessories have fixed places that match the figure of their scene, so the
 * figure and its accessory must be moved together. Within a scene, later elements cover earlier
 * ones.
 */
import type { ReactNode } from 'react'
import { heart, sparkle, star } from '@/assets/outlines'
import { amber, blush, cream, ink, lavender, leaf, lilac, peach, rose, sky, white } from '@/assets/palette'
import { Circle, Ellipse, G, Path, Rect, Svg } from '@/platform/views/svg'
import { Bird } from '../characters/Bird'
import { Child } from '../characters/Child'
import { Panda } from '../characters/Panda'
import { Pet } from '../characters/Pet'
import { Star } from '../characters/Star'
import { Cloud } from '../things/Cloud'

/**
 * Spread on a group, this outline is inherited by the shapes inside, and a shape that sets its own
 * stroke or width overrides it there.
 */
const line = { stroke: ink, strokeWidth: 2.8, strokeLinecap: 'round', strokeLinejoin: 'round' } as const

/**
 * Describes one sticker on a scene.
 */
interface StickerProps {
  d: string
  fill: string
  /**
   * The point where the origin of the outline lands, the scale, and the turn in degrees, which is
   * 0 when left out. The size must not be 0, since the stroke widths are divided by it.
   */
  at: readonly [x: number, y: number, size: number, angle?: number]
}

/** Cut out with a white edge. */
function Sticker({ d, fill, at: [x, y, size, angle = 0] }: StickerProps) {
  // The same outline is painted twice: a thick white stroke below, then the coloured shape with
  // its ink line. Dividing the widths by the size cancels the scale of the group, so edges look
  // alike on small and large stickers. At size 0.5 the white stroke is 26 wide and shrinks back to
  // 13; half of it lies outside the shape, and 5.3 of that shows beyond the ink.
  return (
    <G transform={`translate(${x} ${y}) rotate(${angle}) scale(${size})`} strokeLinejoin="round">
      <Path d={d} fill={white} stroke={white} strokeWidth={13 / size} />
      <Path d={d} fill={fill} stroke={ink} strokeWidth={2.4 / size} />
    </G>
  )
}

/**
 * Here `top` is the height of the hill at the left edge, not its crest. With 235 the curve rises
 * to about 214 in the middle and ends at 241 on the right, then the shape is closed along the
 * bottom at 335.
 */
const Hill = ({ fill, top = 235 }: { fill: string; top?: number }) => (
  <Path d={`M0 ${top}C60 ${top - 30} 160 ${top - 28} 230 ${top + 6}V335H0Z`} fill={fill} />
)

/**
 * Sits on the head of the birthday child, who stands at the same x of 115. The star is drawn last,
 * so it covers the tip of the cone at y -56.
 */
const PartyHat = () => (
  <G transform="translate(115 112)" {...line}>
    <Path d="M-32 12L0 -56L32 12C16 21 -16 21 -32 12Z" fill={lilac} />
    <Path d="M-20 -12C-8 -5 8 -5 20 -12M-11 -33C-4 -29 4 -29 11 -33" fill="none" stroke={cream} strokeWidth={5} />
    <Path d={star} fill={amber} transform="translate(0 -60) rotate(-10) scale(0.36)" strokeWidth={7} />
  </G>
)

/**
 * Fitted to the cat of the king scene, and tilted a little by its own transform.
 */
const Crown = () => (
  <Path
    d="M-34 16L-40 -22L-18 -4L0 -32L18 -4L40 -22L34 16C14 24 -14 24 -34 16Z"
    fill={amber}
    transform="translate(115 104) rotate(-6)"
    {...line}
  />
)

/**
 * Fitted to the dog of the cool scene. The glints come after the dark lenses, which would
 * otherwise hide them.
 */
const Sunglasses = () => (
  <G transform="translate(115 183)" {...line}>
    <Path d="M-44 -10H44M-44 -10L-54 -16M44 -10L54 -16" fill="none" strokeWidth={5} />
    <Path
      d="M-42 -10H-6C-6 12 -14 18 -24 18C-34 18 -42 12 -42 -10ZM42 -10H6C6 12 14 18 24 18C34 18 42 12 42 -10Z"
      fill={ink}
    />
    <Path d="M-34 -3L-24 -3M14 -3L24 -3" stroke={white} strokeWidth={4} />
  </G>
)

/**
 * Four arcs whose ends lie 11 apart, as wide as their strokes, so the bands meet without gaps at
 * the foot. They end at y 150, where the two clouds that the scene paints afterwards hide the
 * round ends.
 */
const Rainbow = () => (
  <G fill="none" strokeWidth={11} strokeLinecap="round">
    <Path d="M22 150C30 20 200 20 208 150" stroke={rose} />
    <Path d="M33 150C42 34 188 34 197 150" stroke={amber} />
    <Path d="M44 150C54 48 176 48 186 150" stroke={leaf} />
    <Path d="M55 150C66 62 164 62 175 150" stroke={sky} />
  </G>
)

/** Photos of a family, each made prettier in another way. */
const scenes: Record<string, ReactNode> = {
  birthday: (
    <>
      <Rect width={230} height={335} fill={peach} />
      <Circle cx={115} cy={178} r={118} fill={cream} opacity={0.6} />
      <Hill fill={rose} top={268} />
      <Child transform="translate(115 180) scale(1.22)" who="girl" arms="up" mood="joyful" clothes={sky} />
      <PartyHat />
      <Sticker d={heart} fill={rose} at={[42, 70, 0.5, -16]} />
      <Sticker d={star} fill={amber} at={[190, 88, 0.55, 14]} />
      <Sticker d={heart} fill={lilac} at={[196, 282, 0.4, 12]} />
    </>
  ),
  king: (
    <>
      <Rect width={230} height={335} fill={lavender} />
      <Circle cx={115} cy={180} r={106} fill={white} opacity={0.4} />
      <Hill fill={lilac} top={266} />
      <Pet kind="cat" transform="translate(115 176) scale(1.24)" mood="winking" />
      <Crown />
      <Sticker d={sparkle} fill={amber} at={[42, 92, 1.7]} />
      <Sticker d={sparkle} fill={white} at={[194, 70, 1.3]} />
      <Sticker d={heart} fill={rose} at={[190, 270, 0.5, 10]} />
    </>
  ),
  night: (
    <>
      <Rect width={230} height={335} fill="#5B4285" />
      <Path d="M172 36C150 40 138 62 148 82C158 100 182 104 196 92C172 90 160 60 172 36Z" fill={amber} {...line} />
      <Hill fill="#7A5FA8" top={252} />
      <Child transform="translate(112 190) scale(1.2)" mood="asleep" clothes={lavender} />
      <Sticker d={star} fill={amber} at={[42, 66, 0.42, -12]} />
      <Sticker d={star} fill={cream} at={[88, 96, 0.26, 10]} />
      <Cloud transform="translate(34 340) scale(2.5)" opacity={1} />
      <Cloud transform="translate(200 340) scale(2.6)" opacity={1} />
      <Cloud transform="translate(116 344) scale(2.2)" opacity={1} />
    </>
  ),
  cool: (
    <>
      <Rect width={230} height={335} fill={sky} />
      <Circle cx={180} cy={62} r={30} fill={amber} />
      <Hill fill={cream} top={250} />
      <Pet kind="dog" transform="translate(115 180) scale(1.24)" mood="joyful" />
      <Sunglasses />
      <Sticker d={star} fill={rose} at={[44, 82, 0.5, -14]} />
      <Sticker d={heart} fill={lilac} at={[194, 276, 0.42, 14]} />
    </>
  ),
  rainbow: (
    <>
      <Rect width={230} height={335} fill={cream} />
      <Rainbow />
      <Cloud transform="translate(40 164) scale(1.5)" opacity={1} />
      <Cloud transform="translate(194 164) scale(1.4)" opacity={1} />
      <Hill fill={leaf} top={260} />
      <Child transform="translate(115 196) scale(1.06)" arms="wave" mood="joyful" clothes={amber} />
      <Bird transform="translate(190 244) scale(0.6)" sings look={[-1, -0.4]} />
      <Sticker d={heart} fill={rose} at={[36, 258, 0.42, -12]} />
    </>
  ),
  balloon: (
    <>
      <Rect width={230} height={335} fill={blush} />
      <Circle cx={115} cy={190} r={112} fill={white} opacity={0.35} />
      <Hill fill={lavender} top={264} />
      <Path d="M162 232C176 200 152 178 164 140" fill="none" {...line} strokeWidth={2.2} />
      <Path d={heart} fill={rose} transform="translate(168 108) rotate(8) scale(0.86)" {...line} />
      <Ellipse cx={151} cy={94} rx={5} ry={9} fill={white} opacity={0.7} transform="rotate(24 151 94)" />
      <Panda transform="translate(100 192) scale(1.16)" arms="wave" mood="joyful" />
      <Star transform="translate(44 78) rotate(-12) scale(0.7)" mood="happy" />
    </>
  ),
}

/**
 * Follows the order in which the scenes are written, so a new scene joins the list by itself. The
 * names are plain strings: an unknown one is not caught by the types and gives an empty picture.
 */
export const slideNames = Object.keys(scenes)

/** One of the pictures that invite to the photo editor, by its name. */
export const EditorSlide = ({ name, width, height }: { name: string; width: number; height: number }) => (
  <Svg width={width} height={height} viewBox="0 0 230 335" preserveAspectRatio="xMidYMid slice" aria-hidden>
    {scenes[name]}
  </Svg>
)
