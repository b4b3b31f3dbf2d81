/*
 * Shows the panda's head alone, or with both paws raised over it when shocked.
 */
import { ink, plum } from '@/assets/palette'
import { Ellipse, G, Path, Svg } from '@/platform/views/svg'
import type { Mood } from './characters/Face'
import { PandaHead } from './characters/Panda'

interface PandaArtProps {
  shockPanda?: boolean
  mood?: Mood
  width?: number
}

/**
 * A shocked panda ignores mood. The height keeps the viewBox's 13 to 12 shape: 104 wide gives 96
 * high.
 */
export function PandaArt({ shockPanda = false, mood, width = 104 }: PandaArtProps) {
  return (
    <Svg width={width} height={(width * 12) / 13} viewBox="-65 -62 130 120" aria-hidden>
      <PandaHead mood={shockPanda ? 'shocked' : mood} />
      {shockPanda && (
        <>
          <Paw x={-41} />
          <Paw x={41} />
        </>
      )}
    </Svg>
  )
}

/**
 * The sign of x also sets the tilt: -41 turns by 20.5 degrees, so both paws lean inwards.
 */
const Paw = ({ x }: { x: number }) => (
  <G transform={`translate(${x} 35) rotate(${x / -2})`}>
    <Ellipse rx={11} ry={13} fill={ink} />
    <Path d="M-4 -8V-4M4 -8V-4" stroke={plum} strokeWidth={2.4} strokeLinecap="round" />
  </G>
)
