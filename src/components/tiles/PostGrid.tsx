import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { gridPatternSizes } from './gridPattern'

interface PostGridProps {
  /** How many of its ten places are taken. */
  count: number
  /** Draws what is in a place. */
  tile: (place: number) => ReactNode
}

/** Up to ten posts in their pattern. */
export const PostGrid = ({ count, tile }: PostGridProps) => {
  const tileAt = (place: number) => (place < count ? tile(place) : null)
  return (
    <View style={{ height: gridPatternSizes[count - 1] ?? 0 }}>
      {tileAt(0)}
      <View style={styles.row}>
        {tileAt(1)}
        {tileAt(2)}
        {tileAt(3)}
      </View>
      <View style={styles.row}>
        {tileAt(4)}
        <View>
          {tileAt(5)}
          {tileAt(6)}
        </View>
      </View>
      <View style={styles.row}>
        {tileAt(7)}
        {tileAt(8)}
        {tileAt(9)}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' } })
