/*
 * Shows the grandmother in a round picture.
 */
import { lavender } from '@/assets/palette'
import { Svg } from '@/platform/views/svg'
import { Person } from '../characters/Person'
import { Tile } from '../things/Tile'

/**
 * A radius of 50 on a tile of 100 makes a circle. The drawing scales with the size, as its view
 * box is fixed.
 */
export const GrandmaAvatar = ({ size = 19 }: { size?: number }) => (
  <Svg width={size} height={size} viewBox="-50 -50 100 100" aria-hidden>
    <Tile width={100} height={100} radius={50} air={lavender}>
      <Person who="grandma" transform="translate(0 12) scale(0.84)" />
    </Tile>
  </Svg>
)
