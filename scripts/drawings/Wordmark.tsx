/*
 * Draws the lettering as outlined strokes with a heart above them, shifted left by half its width
 * so that the caller's transform places and scales it about its middle.
 */
import { G, Path } from 'react-native-svg'
import { lettering } from '@/assets/lettering'
import { heart } from '@/assets/outlines'
import { ink, lilac } from '@/assets/palette'

/**
 * The ı has no dot; the heart is drawn separately.
 */
const { strokes, width } = lettering('brısvale')

/** The name of the app, centred on its base line. */
export function Wordmark({ transform }: { transform: string }) {
  return (
    <G transform={`${transform} translate(${-width / 2} 0)`}>
      <G fill="none" stroke={ink} strokeWidth={8} strokeLinecap="round" strokeLinejoin="round">
        {strokes.map(({ d, x }) => (
          <Path key={x} d={d} transform={`translate(${x} 0)`} />
        ))}
      </G>
      <Path d={heart} fill={lilac} transform="translate(85 -57) scale(0.2)" />
    </G>
  )
}
