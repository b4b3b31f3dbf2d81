/*
 * Fills the folder's outline with one colour. Only the width sets the scale, 167 giving exactly 1;
 * the height just sizes the canvas.
 */
import type { ColorValue } from 'react-native'
import { G, Path, Svg } from '@/platform/views/svg'
import { folder, folderScale } from './folder'

/** A card without a picture. */
export function FolderShape({ width, height, color }: { width: number; height: number; color: ColorValue }) {
  const scale = folderScale(width)
  return (
    <Svg width={width} height={height} aria-hidden>
      <G transform={`translate(${scale} ${scale}) scale(${scale})`}>
        <Path d={folder} fill={color} />
      </G>
    </Svg>
  )
}
