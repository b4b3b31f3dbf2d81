/*
 * Scatters outlines by a list, tilting each by its x so that neighbours do not look alike: 122
 * gives -18 degrees and 158 gives 18.
 */
import { heart, star } from '@/assets/outlines'
import { amber, rose } from '@/assets/palette'
import { G, Path } from '@/platform/views/svg'

/**
 * Outline and fill of each kind; a new entry is at once allowed in `at`.
 */
const shapes = { heart: [heart, rose], star: [star, amber] } as const

/** Small hearts and stars in the air: what, where, how large. */
export function Sparks({
  at,
}: {
  /**
   * No two may share the same point, which is their React key.
   */
  at: readonly (readonly [what: keyof typeof shapes, x: number, y: number, size: number])[]
}) {
  return (
    <G>
      {at.map(([what, x, y, size]) => (
        <Path
          key={`${x} ${y}`}
          d={shapes[what][0]}
          fill={shapes[what][1]}
          transform={`translate(${x} ${y}) rotate(${(x % 40) - 20}) scale(${size})`}
        />
      ))}
    </G>
  )
}
