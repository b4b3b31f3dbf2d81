import { type PropsWithChildren, useId } from 'react'
import { ClipPath, Defs, G, Path, Rect } from '@/platform/views/svg'

interface TileProps extends PropsWithChildren {
  width: number
  height: number
  radius?: number
  air: string
  /** The hill in front of the air. */
  ground?: string
  transform?: string
}

/** A picture with round corners around its middle; what stands out of it is cut off. */
export function Tile({ width, height, radius = 5, air, ground, transform, children }: TileProps) {
  const id = useId()
  const [x, y] = [width / 2, height / 2]
  return (
    <G transform={transform}>
      <Defs>
        <ClipPath id={id}>
          <Rect x={-x} y={-y} width={width} height={height} rx={radius} />
        </ClipPath>
      </Defs>
      <G clipPath={`url(#${id})`}>
        <Rect x={-x} y={-y} width={width} height={height} fill={air} />
        {ground && (
          <Path
            d={`M${-x} ${y * 0.5}C${-x / 2} ${y * 0.2} ${x / 4} ${y * 0.24} ${x} ${y * 0.52}V${y}H${-x}Z`}
            fill={ground}
          />
        )}
        {children}
      </G>
    </G>
  )
}
