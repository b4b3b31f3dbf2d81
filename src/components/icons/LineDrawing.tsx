import { StyleSheet } from 'react-native'
import { Svg, type SvgProps } from '@/platform/views/svg'
import { txtIcnDefault } from '../tokens'

interface LineDrawingProps extends SvgProps {
  /** The side of the square that the lines are drawn on. */
  grid?: number
}

/** The surface of the line icons: unfilled, with round ends and joins, in ink unless a colour is given. */
export function LineDrawing({ grid = 28, width, height, stroke, style, ...surface }: LineDrawingProps) {
  return (
    <Svg
      viewBox={`0 0 ${grid} ${grid}`}
      width={width || grid}
      height={height || grid}
      fill="none"
      stroke={stroke || txtIcnDefault}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden
      style={[styles.drawing, style]}
      {...surface}
    />
  )
}

const styles = StyleSheet.create({
  /** A browser would make it smaller beside a long text. */
  drawing: { flexShrink: 0 },
})
