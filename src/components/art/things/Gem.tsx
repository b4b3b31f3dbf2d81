import { ink, rose, white } from '@/assets/palette'
import { G, Path } from '@/platform/views/svg'

interface GemProps {
  at?: readonly [x: number, y: number]
  size?: number
  turn?: number
  color?: string
}

/** A cut gem, 34 by 30 around its own middle. Its outline is as thick at any size. */
export const Gem = ({ at: [x, y] = [0, 0], size = 1, turn = 0, color = rose }: GemProps) => (
  <G transform={`translate(${x} ${y}) rotate(${turn}) scale(${size})`} strokeLinejoin="round">
    <Path d="M-9 -13H9L17 -4L0 16L-17 -4Z" fill={color} />
    <Path d="M-9 -13H9L6 -4H-6Z" fill={white} opacity={0.6} />
    <Path d="M-6 -4H6L0 16Z" fill={white} opacity={0.2} />
    <Path
      d="M-9 -13H9L17 -4L0 16L-17 -4ZM-17 -4H17M-6 -4L0 15L6 -4L0 -13Z"
      fill="none"
      stroke={ink}
      strokeWidth={2 / size}
    />
  </G>
)
