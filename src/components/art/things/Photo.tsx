import { type PropsWithChildren, useId } from 'react'
import { ClipPath, Defs, G, Path, Rect } from 'react-native-svg'
import { ink, leaf, sky, white } from '@/assets/palette'

interface PhotoProps extends PropsWithChildren {
  width: number
  height: number
  /** What lies behind the picture's subject. */
  air?: string
  ground?: string
  frame?: number
  transform?: string
}

/** A print with a white frame around its middle; its subject is cut off where the frame begins. */
export function Photo({ width, height, air = sky, ground = leaf, frame = 5, transform, children }: PhotoProps) {
  const id = useId()
  const [x, y] = [-width / 2, -height / 2]
  const picture = { x, y, width, height, rx: 5 }
  const land = `M${x} ${height * 0.24}C${x / 2} ${height * 0.08} ${-x / 4} ${height * 0.12} ${-x} ${height * 0.26}V${-y}H${x}Z`
  return (
    <G transform={transform}>
      <Defs>
        <ClipPath id={id}>
          <Rect {...picture} />
        </ClipPath>
      </Defs>
      <Rect
        x={x - frame}
        y={y - frame}
        width={width + frame * 2}
        height={height + frame * 2}
        rx={9}
        fill={white}
        stroke={ink}
        strokeWidth={2.6}
      />
      <G clipPath={`url(#${id})`}>
        <Rect {...picture} fill={air} />
        <Path d={land} fill={ground} />
        {children}
      </G>
    </G>
  )
}
