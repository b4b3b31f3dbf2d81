import { StyleSheet, View } from 'react-native'
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg'
import { accentDefault, albm1, bgDefault, grdPremium, white } from '../tokens'
import { TooltipsNamesEnum } from './names'

interface Balloon {
  size: readonly [width: number, height: number]
  d: string
  /** One colour, or some from top to bottom. */
  fill: string | readonly string[]
  outline?: { color: string | readonly string[]; width: number; opacity?: number }
}

/** A rounded box with a pointer on one of its sides, on the lines where its outline runs. */
function box(
  left: number,
  top: number,
  right: number,
  bottom: number,
  radius: number,
  pointers: Record<string, string>,
) {
  const k = radius * 0.45
  return [
    `M${left + radius} ${top}`,
    pointers.top,
    `H${right - radius}C${right - k} ${top} ${right} ${top + k} ${right} ${top + radius}`,
    pointers.right,
    `V${bottom - radius}C${right} ${bottom - k} ${right - k} ${bottom} ${right - radius} ${bottom}`,
    pointers.bottom,
    `H${left + radius}C${left + k} ${bottom} ${left} ${bottom - k} ${left} ${bottom - radius}`,
    `V${top + radius}C${left} ${top + k} ${left + k} ${top} ${left + radius} ${top}Z`,
  ].join('')
}

const dawn = ['#CCA4FF', '#C9C4FF']
const lilacRim = { color: albm1, width: 3.026 }

const balloons: Record<string, Balloon> = {
  [TooltipsNamesEnum.SHARE_FLOW_COMMENT]: {
    size: [220, 108],
    d: 'M8 0H212C216.4 0 220 3.6 220 8V107.5C217.5 100.5 211 97 203 97H8C3.6 97 0 93.4 0 89V8C0 3.6 3.6 0 8 0Z',
    fill: white,
  },
  [TooltipsNamesEnum.PERSONAL_DETAILS]: {
    size: [220, 109],
    d: 'M8 109H212C216.4 109 220 105.4 220 101V1.5C217.5 8.5 211 12 203 12H8C3.6 12 0 15.6 0 20V101C0 105.4 3.6 109 8 109Z',
    fill: white,
  },
  [TooltipsNamesEnum.FTUE_CONTENT_PICKER]: {
    size: [280, 110],
    d: box(1.5, 1.5, 264.5, 108, 15, { right: 'V34C264.5 42 278.5 48 278.5 53C278.5 58 264.5 65 264.5 73' }),
    fill: dawn,
    outline: { color: white, width: 3.026, opacity: 0.35 },
  },
  [TooltipsNamesEnum.ALBUMS_LIST]: {
    size: [307, 104],
    d: box(1.5, 13.5, 305.5, 102.5, 15, { top: 'H244C251 13.5 256 1.5 261 1.5C266 1.5 271 13.5 278 13.5' }),
    fill: accentDefault,
    outline: { color: white, width: 3, opacity: 0.25 },
  },
  [TooltipsNamesEnum.FTUE_ALBUMS_NAVIGAION]: {
    size: [337, 112],
    d: box(1.5, 1.5, 332.5, 96.5, 13.6, { bottom: 'H111C106 96.5 102 110.5 97.5 110.5C93 110.5 89 96.5 84 96.5' }),
    fill: dawn,
    outline: lilacRim,
  },
  [TooltipsNamesEnum.FTUE_PAVRIN_NAVIGAION]: {
    size: [337, 121],
    d: box(1.5, 1.5, 332.5, 104.5, 13.6, {
      bottom: 'H185C180 104.5 176 119.5 171.5 119.5C167 119.5 163 104.5 158 104.5',
    }),
    fill: dawn,
    outline: lilacRim,
  },
  [TooltipsNamesEnum.ALBUMS_CHERRY]: {
    size: [385, 185],
    d: box(21.5, 36, 363.5, 163, 13.6, { top: 'H281C289 36 295 23 300 23C305 23 311 36 319 36' }),
    fill: bgDefault,
    outline: { color: grdPremium, width: 3.026 },
  },
}

/** The balloon of a tooltip at the right edge of the place that it fills. */
export function TooltipBackground({ name }: { name: TooltipsNamesEnum }) {
  const balloon = balloons[name]
  if (!balloon) return null
  const { size, d, fill, outline } = balloon
  const [width, height] = size

  return (
    <View style={styles.place}>
      <Svg width={width} height={height} viewBox={`0 0 ${width} ${height}`} aria-hidden>
        <Defs>
          {typeof fill !== 'string' && (
            <LinearGradient id={`${name}-fill`} x1={0} y1={0} x2={0} y2={1}>
              <Stop offset={0} stopColor={fill[0]} />
              <Stop offset={1} stopColor={fill[1]} />
            </LinearGradient>
          )}
          {outline && typeof outline.color !== 'string' && (
            <LinearGradient id={`${name}-rim`} x1={1} y1={0} x2={0} y2={0}>
              {outline.color.map((color, index) => (
                <Stop key={color} offset={[0, 0.254, 0.652, 1][index]} stopColor={color} />
              ))}
            </LinearGradient>
          )}
        </Defs>
        <Path
          d={d}
          fill={typeof fill === 'string' ? fill : `url(#${name}-fill)`}
          stroke={outline && (typeof outline.color === 'string' ? outline.color : `url(#${name}-rim)`)}
          strokeWidth={outline?.width}
          strokeOpacity={outline?.opacity}
        />
      </Svg>
    </View>
  )
}

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, alignItems: 'flex-end' },
})
