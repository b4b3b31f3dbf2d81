import type { ReactNode } from 'react'
import { type ColorValue, StyleSheet, TouchableWithoutFeedback, View } from 'react-native'
import { rootNavigate } from '@/bridge/navigation'
import { white } from '../tokens'
import type { GridItemStyle } from './gridPattern'

interface TileFrameProps {
  /** The post that a press opens. */
  id?: string
  gridItemStyle: GridItemStyle
  backgroundColor?: ColorValue
  /** What a screen reader calls the tile. */
  label: string
  /** While posts are selected for deletion, a tile that can't be selected steps back. */
  isDeleteMode?: boolean
  isSelectable?: boolean
  noBorders?: boolean
  disablePress?: boolean
  onPress?: () => void
  onLongPress?: () => void
  children: ReactNode
  /** Lies on the tile and is pressed by itself. */
  controls?: ReactNode
}

/** The place of a post in the grid, which opens it. */
export function TileFrame(props: TileFrameProps) {
  const { id, gridItemStyle, backgroundColor, label, isDeleteMode, isSelectable } = props
  const { noBorders, disablePress, onPress, onLongPress, children, controls } = props
  const { width, height } = gridItemStyle.container
  const open = onPress ?? (() => id && rootNavigate('TimeLineViewModeGallery', { id }))

  return (
    <View style={{ width, height }}>
      {/* The lightest of the things that can be pressed: there are thousands of tiles. */}
      <TouchableWithoutFeedback
        disabled={disablePress}
        onPress={isDeleteMode && !isSelectable ? undefined : open}
        onLongPress={onLongPress && (() => onLongPress())}
      >
        <View
          role="button"
          aria-label={label}
          style={[
            styles.body,
            { width, height, backgroundColor },
            noBorders && styles.withoutBorder,
            isDeleteMode && !isSelectable && styles.dimmed,
          ]}
        >
          {children}
        </View>
      </TouchableWithoutFeedback>
      {controls}
    </View>
  )
}

const styles = StyleSheet.create({
  body: { overflow: 'hidden', borderWidth: 0.25, borderColor: white },
  withoutBorder: { borderWidth: 0 },
  dimmed: { opacity: 0.2 },
})
