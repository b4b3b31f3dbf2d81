import { G, Path } from 'react-native-svg'
import { heart } from '@/assets/outlines'
import { ink, lilac } from '@/assets/palette'

/** Each letter on the base line, with the way to the next. */
const letters = [
  ['M0 -64V0M0 -20C0 -31 9 -40 20 -40C31 -40 40 -31 40 -20C40 -9 31 0 20 0C9 0 0 -9 0 -20', 53],
  ['M0 -40V0M0 -21C0 -32 8 -40 19 -40', 32],
  ['M0 -40V0', 16],
  ['M26 -33C22.5 -38 18 -40 13.5 -40C6 -40 1 -36 1 -30C1 -17 28 -24 28 -10.5C28 -4 22 0 14.5 0C8 0 3 -2.5 0 -7.5', 38],
  ['M0 -40L17 0L34 -40', 45],
  ['M40 -40V0M40 -20C40 -31 31 -40 20 -40C9 -40 0 -31 0 -20C0 -9 9 0 20 0C31 0 40 -9 40 -20', 56],
  ['M0 -64V0', 16],
  ['M0.5 -21.5H39.5C39.5 -32 31 -40 20 -40C9 -40 0 -31 0 -20C0 -9 9 0 20 0C27.5 0 33.5 -3.5 37 -9.5', 40],
] as const

export const wordmarkWidth = letters.reduce((sum, [, width]) => sum + width, 0)

/** The name of the app, written with a round pen. */
export function Wordmark({ transform }: { transform: string }) {
  let x = 0
  return (
    <G transform={transform}>
      <G fill="none" stroke={ink} strokeWidth={8} strokeLinecap="round" strokeLinejoin="round">
        {letters.map(([letter, width]) => {
          x += width
          return <Path key={x} d={letter} transform={`translate(${x - width} 0)`} />
        })}
      </G>
      <Path d={heart} fill={lilac} transform="translate(85 -57) scale(0.2)" />
    </G>
  )
}
