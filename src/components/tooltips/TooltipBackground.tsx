/*
 * Draws the speech balloon behind a tooltip as one SVG path, from a table with an entry for each
 * tooltip name. The same entry serves two callers: balloonSize gives the surrounding view its size
 * and the padding that keeps text off the pointer, and TooltipBackground paints the outline at
 * that size. Outlines are either written out as path data or built by pointing, so size, padding
 * and outline of an entry have to change together.
 */
import { useId } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { Defs, LinearGradient, Path, Stop, Svg } from '@/platform/views/svg'
import { accentDefault, albm1, bgDefault, grdPremium, white } from '../tokens'
import { FTUE_ALBUMS_NAVIGAION_BACKGROUND_HEIGHT, type TooltipName, TooltipsNamesEnum } from './names'

/**
 * Width and height are those of the drawing and of the view around it. There is no view box, so
 * the outline is measured in the same units.
 */
interface Balloon {
  width: number
  height: number
  outline: string
  fill: string
  stroke?: string
  strokeOpacity?: number
  /** What its pointer takes at the edges; the rest is for the text. */
  pointer: Pick<ViewStyle, 'paddingTop' | 'paddingBottom' | 'paddingRight'>
}

/**
 * The edges of the body without its pointer. Bordered balloons without room to spare start at 1.5,
 * half the stroke width of 3, so that the border isn't cut off at the left.
 */
interface Box {
  left?: number
  top?: number
  right: number
  bottom: number
  radius: number
}
type Point = readonly [x: number, y: number]

/** A round box that points with its tip to something above, below or at its right. */
function pointing({ left = 0, top = 0, right, bottom, radius }: Box, from: Point, tip: Point, to: Point) {
  // Sweep flag 1 turns clockwise, which fits only because the outline runs clockwise from the top
  // left. For the same reason `from` is the foot of the pointer met first on that way: the left
  // one on top, the upper one at the right, the right one below.
  const corner = (x: number, y: number) => `A${radius} ${radius} 0 0 1 ${x} ${y}`
  // Goes 80 % of the way from a foot to the tip, where the rounding begins. In ALBUMS_LIST the
  // foot 244, 13.5 and the tip 261, 0 give 257.6, 2.7.
  const near = ([x, y]: Point) => `${x + (tip[0] - x) * 0.8} ${y + (tip[1] - y) * 0.8}`
  // The tip is only the control point of the curve, so the drawn pointer ends a little short of
  // it. A point put into the string becomes "x,y", which path data accepts.
  const pointer = `L${from}L${near(from)}Q${tip} ${near(to)}L${to}`
  // The pointer goes in at the edge that the tip lies beyond; the other checks give false and are
  // filtered out. A tip to the left of the box gets no pointer.
  return [
    `M${left + radius} ${top}`,
    tip[1] < top && pointer,
    `L${right - radius} ${top}`,
    corner(right, top + radius),
    tip[0] > right && pointer,
    `L${right} ${bottom - radius}`,
    corner(right - radius, bottom),
    tip[1] > bottom && pointer,
    `L${left + radius} ${bottom}`,
    corner(left, bottom - radius),
    `L${left} ${top + radius}`,
    corner(left + radius, top),
    'Z',
  ]
    .filter(Boolean)
    .join('')
}

/**
 * Names of gradients, not colours: paint turns them into references, and the same words end the
 * ids of the gradients below.
 */
const [lilacs, rainbow] = ['lilacs', 'rainbow']

/**
 * The tip of the ALBUMS_CHERRY pointer, 300, 21, is also the origin of the scaling in
 * TooltipContent. That entry has no pointer padding because its text is placed absolutely there.
 */
const balloons: Record<TooltipName, Balloon> = {
  [TooltipsNamesEnum.SHARE_FLOW_COMMENT]: {
    width: 220,
    height: 108,
    pointer: { paddingBottom: 11 },
    outline: 'M8 0H212A8 8 0 0 1 220 8V107.5C218 101 212 97 202 97H8A8 8 0 0 1 0 89V8A8 8 0 0 1 8 0Z',
    fill: white,
  },
  [TooltipsNamesEnum.PERSONAL_DETAILS]: {
    width: 220,
    height: 109,
    pointer: { paddingTop: 12 },
    outline: 'M8 109H212A8 8 0 0 0 220 101V1.5C218 8 212 12 202 12H8A8 8 0 0 0 0 20V101A8 8 0 0 0 8 109Z',
    fill: white,
  },
  [TooltipsNamesEnum.FTUE_CONTENT_PICKER]: {
    width: 280,
    height: 110,
    pointer: { paddingRight: 15 },
    outline: pointing(
      { left: 1.5, top: 1.5, right: 264.5, bottom: 108, radius: 15 },
      [264.5, 34],
      [280, 53],
      [264.5, 73],
    ),
    fill: lilacs,
    stroke: white,
    strokeOpacity: 0.35,
  },
  [TooltipsNamesEnum.ALBUMS_LIST]: {
    width: 307,
    height: 104,
    pointer: { paddingTop: 12 },
    outline: pointing(
      { left: 1.5, top: 13.5, right: 305.5, bottom: 102.5, radius: 15 },
      [244, 13.5],
      [261, 0],
      [278, 13.5],
    ),
    fill: accentDefault,
    stroke: white,
    strokeOpacity: 0.25,
  },
  [TooltipsNamesEnum.FTUE_ALBUMS_NAVIGAION]: {
    width: 337,
    height: FTUE_ALBUMS_NAVIGAION_BACKGROUND_HEIGHT,
    pointer: { paddingBottom: 14 },
    outline: pointing(
      { left: 1.5, top: 1.5, right: 335.5, bottom: 98, radius: 13.6 },
      [111, 98],
      [97.5, 112],
      [84, 98],
    ),
    fill: lilacs,
    stroke: albm1,
  },
  [TooltipsNamesEnum.FTUE_PAVRIN_NAVIGAION]: {
    width: 337,
    height: 121,
    pointer: { paddingBottom: 15 },
    outline: pointing(
      { left: 1.5, top: 1.5, right: 335.5, bottom: 106, radius: 13.6 },
      [185, 106],
      [171.5, 121],
      [158, 106],
    ),
    fill: lilacs,
    stroke: albm1,
  },
  [TooltipsNamesEnum.ALBUMS_CHERRY]: {
    width: 385,
    height: 185,
    pointer: {},
    outline: pointing(
      { left: 21.5, top: 36, right: 363.5, bottom: 163, radius: 13.6 },
      [281, 36],
      [300, 21],
      [319, 36],
    ),
    fill: bgDefault,
    stroke: rainbow,
  },
}

/** How much room the balloon of a tooltip takes, and leaves to its text. */
export const balloonSize = (name: TooltipName): ViewStyle | undefined =>
  balloons[name] && { width: balloons[name].width, height: balloons[name].height, ...balloons[name].pointer }

/** The balloon of a tooltip, at the right edge of what it fills. */
export function TooltipBackground({ name }: { name: TooltipName }) {
  // Gradient ids count for the whole page in a browser, so each balloon needs its own.
  const id = useId()
  const balloon = balloons[name]
  if (!balloon) return null
  const { width, height, outline, fill, stroke, strokeOpacity } = balloon
  // With the fill lilacs the result is url(#…lilacs), with the id in front of the name. Plain
  // colours pass through, and a missing stroke stays undefined.
  const paint = (color?: string) => (color === lilacs || color === rainbow ? `url(#${id}${color})` : color)

  // Each of the four grdPremium colours takes its offset by position, so a fifth would need a
  // fifth offset. The gradient runs from right to left.
  return (
    <View style={styles.layer} pointerEvents="none">
      <Svg width={width} height={height} aria-hidden>
        <Defs>
          <LinearGradient id={id + lilacs} x1={0} y1={0} x2={0} y2={1}>
            <Stop offset={0} stopColor="#CCA4FF" />
            <Stop offset={1} stopColor="#C9C4FF" />
          </LinearGradient>
          <LinearGradient id={id + rainbow} x1={1} y1={0} x2={0} y2={0}>
            {grdPremium.map((color, i) => (
              <Stop key={color} offset={[0, 0.254, 0.652, 1][i]} stopColor={color} />
            ))}
          </LinearGradient>
        </Defs>
        <Path
          d={outline}
          fill={paint(fill)}
          stroke={paint(stroke)}
          strokeOpacity={strokeOpacity}
          strokeWidth={stroke && 3}
          strokeLinejoin="round"
        />
      </Svg>
    </View>
  )
}

/**
 * Lying outside the layout, the drawing takes no room from the text that is rendered after it.
 */
const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, alignItems: 'flex-end' } })
