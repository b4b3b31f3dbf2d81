/*
 * Holds the app's still pictures as finished elements, which scripts/draw.ts picks by their export
 * names and turns into files. There react-native-svg stands for plain SVG elements, so SVG's own
 * rules apply: a shape without a fill is black. The mask of the notification icon builds on this,
 * as white parts stay and black ones, such as eyes and mouth, are cut out. The width and height of
 * a picture set the size of its PNG, while the viewBox sets the units it is drawn in.
 */
import Svg, { Circle, Defs, Ellipse, G, LinearGradient, Mask, Path, Rect, Stop } from 'react-native-svg'
import { heart, pandaCurl, pandaHead, star } from '@/assets/outlines'
import { white } from '@/assets/palette'
import { PandaHead } from '@/components/art/characters/Panda'
import { Mark } from '@/components/art/Mark'
import { grdFog } from '@/components/tokens/colors'
import { Wordmark } from './Wordmark'

/**
 * Runs from the first colour at the top to the second at the bottom. The gradient's id is fixed,
 * so a picture can hold one ground: a second would share its id.
 */
const Ground = ({ colors, ...area }: { colors: readonly string[]; width: number; height: number; rx?: number }) => (
  <>
    <Defs>
      <LinearGradient id="ground" x1={0} y1={0} x2={0} y2={1}>
        <Stop offset={0} stopColor={colors[0]} />
        <Stop offset={1} stopColor={colors[1]} />
      </LinearGradient>
    </Defs>
    <Rect {...area} fill="url(#ground)" />
  </>
)

/**
 * Transforms apply from right to left: a shape is scaled, then turned, then moved. The text is
 * also the React key, so no two may be alike.
 */
const inTheSky = [
  [heart, 'translate(190 420) rotate(-16) scale(1.1)'],
  [heart, 'translate(960 760) rotate(14) scale(0.8)'],
  [heart, 'translate(800 500) rotate(10) scale(0.45)'],
  [star, 'translate(870 320) rotate(12) scale(0.8)'],
  [star, 'translate(120 940) rotate(-8) scale(0.6)'],
  [star, 'translate(340 590) rotate(10) scale(0.4)'],
] as const

/** Three times a phone's size. The animation plays in the white moon. */
export const splash = (
  <Svg width={1080} height={2340} viewBox="0 0 1080 2340">
    <Ground colors={grdFog} width={1080} height={2340} />
    <G fill={white} opacity={0.6}>
      <Circle cx={540} cy={966} r={330} />
      {inTheSky.map(([shape, place]) => (
        <Path key={place} d={shape} transform={place} />
      ))}
      <Path d="M0 1960C200 1830 420 1830 640 1930C800 2000 960 1980 1080 1900V2340H0Z" opacity={0.7} />
      <Path d="M0 2130C260 2010 520 2070 720 2130C860 2170 980 2150 1080 2090V2340H0Z" />
    </G>
    <Wordmark transform="translate(540 1410) scale(1.2)" />
  </Svg>
)

/**
 * Each unit becomes 4 pixels, 1024 / 256. The ground reaches the edges here; the adaptive icon has
 * none, and its mark is two thirds as large, 0.7 against 1.05.
 */
export const icon = (
  <Svg width={1024} height={1024} viewBox="0 0 256 256">
    <Ground colors={['#E9DDFB', '#C5A8F2']} width={256} height={256} />
    <Mark transform="translate(128 134) scale(1.05)" />
  </Svg>
)

/** A launcher may cut away all but the middle two thirds. */
export const adaptiveIcon = (
  <Svg width={1024} height={1024} viewBox="0 0 256 256">
    <Mark transform="translate(128 129) scale(0.7)" />
  </Svg>
)

/** The system colours it: only its shape counts. */
export const notificationIcon = (
  <Svg width={96} height={96} viewBox="-58 -64 116 116">
    <Mask id="face">
      <Rect x={-60} y={-66} width={120} height={120} fill={white} />
      <Ellipse rx={13} ry={16} transform="translate(-22.5 6) rotate(32)" />
      <Ellipse rx={13} ry={16} transform="translate(22.5 6) rotate(-32)" />
      <G fill={white}>
        <Circle cx={-19} cy={2} r={5} />
        <Circle cx={23} cy={2} r={5} />
      </G>
      <Ellipse cy={19} rx={6} ry={4.5} />
      <Path d={pandaHead} fill="none" stroke="black" strokeWidth={6} />
    </Mask>
    <G fill={white} mask="url(#face)">
      <Circle cx={-38} cy={-29} r={17} />
      <Circle cx={38} cy={-29} r={17} />
      <Path d={pandaHead} />
    </G>
    <Path d={pandaCurl} fill="none" stroke={white} strokeWidth={5} strokeLinecap="round" />
  </Svg>
)

/**
 * It has no width or height, so it takes whatever size it is shown at.
 */
export const favicon = (
  <Svg viewBox="-58 -64 116 116">
    <PandaHead />
  </Svg>
)
