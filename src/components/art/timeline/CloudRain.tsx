/*
 * Draws a sad cloud with rows of drops falling from it. The surface has no fill by default, so
 * shapes without their own fill, such as the mouth and the second cloud path, show just their
 * stroke. Props of the caller come last and override the size and the rest.
 */
import { blush, grey, white } from '@/assets/palette'
import { Circle, Ellipse, Path, Svg, type SvgProps } from '@/platform/views/svg'

/**
 * Painted twice: as the pale body first, and as an outline after the shade and the highlight, so
 * that neither covers the line.
 */
const cloud =
  'M32 84C16 84 6 74 6 61C6 49 15 40 27 39C30 21 44 10 61 10C78 10 91 20 95 36C108 37 118 47 118 60C118 74 108 84 94 84Z'
/**
 * Chosen by row plus index, so the colours shift by one from row to row: row 1, index 2 gives 3 %
 * 3, the first colour again.
 */
const colors = ['#B4C6D4', '#C9C5CF', '#E3D9CF'] as const
/** Where the drops of each row begin, and how many there are. */
const rows = [
  [26, 5],
  [35, 4],
  [26, 5],
  [35, 4],
  [44, 3],
] as const

/** Tells that something could not be loaded. */
export const CloudRain = (surface: SvgProps) => (
  <Svg width={124} height={168} viewBox="0 0 124 168" fill="none" aria-hidden {...surface}>
    <Path d={cloud} fill="#F1EFF5" />
    <Path d="M95 36C108 37 118 47 118 60C118 74 108 84 94 84H70C92 82 104 68 95 36Z" fill={grey} opacity={0.14} />
    <Path d="M36 37C39 27 47 20 57 19M17 58C18 52 22 48 27 47" stroke={white} strokeWidth={4.5} strokeLinecap="round" />
    <Path d={cloud} stroke={grey} strokeWidth={3} />
    <Ellipse cx={48} cy={54} rx={4.6} ry={5.4} fill={grey} />
    <Ellipse cx={76} cy={54} rx={4.6} ry={5.4} fill={grey} />
    <Circle cx={49.4} cy={52} r={1.8} fill={white} />
    <Circle cx={77.4} cy={52} r={1.8} fill={white} />
    <Ellipse cx={37} cy={64} rx={6} ry={3.8} fill={blush} />
    <Ellipse cx={87} cy={64} rx={6} ry={3.8} fill={blush} />
    <Path d="M57 66H67" stroke={grey} strokeWidth={3} strokeLinecap="round" />
    {rows.flatMap(([start, count], row) =>
      Array.from({ length: count }, (_, index) => (
        <Circle
          key={`${row} ${index}`}
          cx={start + index * 18}
          cy={98 + row * 15}
          r={3.4 - row * 0.3}
          fill={colors[(row + index) % colors.length]}
        />
      )),
    )}
  </Svg>
)
