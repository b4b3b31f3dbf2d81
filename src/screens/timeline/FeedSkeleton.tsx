import { StyleSheet, View } from 'react-native'
import { gridPattern } from '@/components/tiles/gridPattern'
import { white } from '@/components/tokens'

/** The grid before its pictures are there. */
export function FeedSkeleton() {
  const cell = (at: number) => <View style={[styles.cell, gridPattern[at]?.container]} />
  return (
    <View aria-hidden>
      {cell(0)}
      <View style={styles.row}>
        {cell(1)}
        {cell(2)}
        {cell(3)}
      </View>
      <View style={styles.row}>
        {cell(4)}
        <View>
          {cell(5)}
          {cell(6)}
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  cell: { borderWidth: 0.5, borderColor: white },
})
