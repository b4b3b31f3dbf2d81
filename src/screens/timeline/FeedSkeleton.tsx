/*
 * Draws ten blank bordered tiles through the same PostGrid and gridPattern that the feed's row
 * groups use, so both share one layout.
 */
import { StyleSheet, View } from 'react-native'
import { gridPattern } from '@/components/tiles/gridPattern'
import { PostGrid } from '@/components/tiles/PostGrid'
import { white } from '@/components/tokens'

/** The grid before its pictures are there. */
export const FeedSkeleton = () => (
  <View aria-hidden>
    <PostGrid count={10} tile={(place) => <View style={[styles.cell, gridPattern[place]?.container]} />} />
  </View>
)

const styles = StyleSheet.create({ cell: { borderWidth: 0.5, borderColor: white } })
