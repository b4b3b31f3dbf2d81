import { useId } from 'react'
import type { ColorValue } from 'react-native'
import { ClipPath, Defs, G, Image, Path, Svg } from '@/platform/views/svg'
import { folder, folderScale } from './folder'

interface FrameForFolderProps {
  /** Of the frame, which is 3 points wider and a point higher than its card. */
  width: number
  height: number
  color: ColorValue
  /** The address of a picture to show in the folder. */
  link?: string | null
}

/** Paints what lies outside a folder's outline, so that a picture below it gets the folder's shape. */
export function FrameForFolder({ width, height, color, link }: FrameForFolderProps) {
  const id = useId()
  const scale = folderScale(width - 3)
  const [x, y] = [scale + 1.5, scale + 0.5]
  const [right, bottom] = [(width - x) / scale, (height - y) / scale]

  return (
    <Svg width={width} height={height} aria-hidden>
      {!!link && (
        <Defs>
          <ClipPath id={id}>
            <Path d={folder} />
          </ClipPath>
        </Defs>
      )}
      <G transform={`translate(${x} ${y}) scale(${scale})`}>
        {!!link && (
          <Image href={link} width={165} height={176} preserveAspectRatio="xMidYMid slice" clipPath={`url(#${id})`} />
        )}
        <Path
          d={`M${-x / scale} ${-y / scale}H${right}V${bottom}H${-x / scale}Z${folder}`}
          fill={color}
          fillRule="evenodd"
        />
      </G>
    </Svg>
  )
}
