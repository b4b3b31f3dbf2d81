import { useId } from 'react'
import type { ColorValue } from 'react-native'
import { ClipPath, Defs, G, Image, LinearGradient, Path, Stop, Svg } from '@/platform/views/svg'
import { black } from '../../tokens/colors'
import { folder, folderScale } from './folder'

interface FrameForFolderProps {
  /** Of the frame, which is 3 points wider and a point higher than its card. */
  width: number
  height: number
  color: ColorValue
  /** The address of a picture to show in the folder, dark enough at its edges for a white mark and name. */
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
          <LinearGradient id={`${id}-shade`} x1={0} y1={0} x2={0} y2={1}>
            <Stop offset={0} stopColor={black} stopOpacity={0.2} />
            <Stop offset={0.35} stopColor={black} stopOpacity={0} />
            <Stop offset={0.5} stopColor={black} stopOpacity={0} />
            <Stop offset={1} stopColor={black} stopOpacity={0.5} />
          </LinearGradient>
        </Defs>
      )}
      <G transform={`translate(${x} ${y}) scale(${scale})`}>
        {!!link && (
          <>
            <Image href={link} width={165} height={176} preserveAspectRatio="xMidYMid slice" clipPath={`url(#${id})`} />
            <Path d={folder} fill={`url(#${id}-shade)`} />
          </>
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
