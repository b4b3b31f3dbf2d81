/*
 * Puts a Tile on a white card that is 5 wider on each side, so a picture of 50 by 60 gives a print
 * of 60 by 70.
 */
import { ink, leaf, sky, white } from '@/assets/palette'
import { G, Rect } from '@/platform/views/svg'
import { Tile } from './Tile'

/**
 * Everything Tile takes becomes optional, and only the size is required again.
 */
interface PhotoProps extends Partial<React.ComponentProps<typeof Tile>> {
  width: number
  height: number
}

/** A print with a white frame. */
export function Photo({ width, height, air = sky, ground = leaf, transform, children }: PhotoProps) {
  // The transform goes to the group, so card and picture turn as one.
  return (
    <G transform={transform}>
      <Rect
        x={-width / 2 - 5}
        y={-height / 2 - 5}
        width={width + 10}
        height={height + 10}
        rx={9}
        fill={white}
        stroke={ink}
        strokeWidth={2.6}
      />
      <Tile width={width} height={height} air={air} ground={ground}>
        {children}
      </Tile>
    </G>
  )
}
