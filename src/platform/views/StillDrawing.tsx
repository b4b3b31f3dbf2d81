import type { ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'

export interface StillDrawingProps {
  /** Tells one drawing from the others. */
  name: string
  style?: ViewStyle
  children: ReactNode
}

/** Holds an SVG that never changes and is shown many times. */
export const StillDrawing = ({ style, children }: StillDrawingProps) => <View style={style}>{children}</View>
