/*
 * Draws a bar and a count for how full an album is. It takes plain numbers and is memoized, so a
 * tile that renders again for another reason does not draw it anew.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/Text'
import { black10, white } from '@/components/tokens'

interface AlbumFillProgressProps {
  filledCount: number
  totalCount: number
  /** The side of the tile it lies on. */
  cardSize: number
}

/** How many cards of an album hold something. */
export const AlbumFillProgress = memo(function AlbumFillProgress(props: AlbumFillProgressProps) {
  const { filledCount, totalCount, cardSize } = props
  // On a tile of 160 the track is 104 long, and 5 of 20 fill 26 of it. With nothing filled the
  // inner bar is left out, so an album with a total of 0 never leads to a division of 0 by 0.
  const length = 0.65 * cardSize
  return (
    <View style={styles.row}>
      <View style={[styles.track, { width: length }]}>
        {filledCount > 0 && <View style={[styles.filled, { width: (length * filledCount) / totalCount }]} />}
      </View>
      <Text variant="semiBold12" style={styles.count}>{`${filledCount} / ${totalCount}`}</Text>
    </View>
  )
})

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 5, marginTop: 12 },
  track: { height: 3.18, borderRadius: 2, backgroundColor: black10, overflow: 'hidden' },
  filled: { height: '100%', borderRadius: 2, backgroundColor: white },
  count: { color: white },
})
