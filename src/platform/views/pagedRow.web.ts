import { StyleSheet } from 'react-native'
import type { pagedRow as phonePagedRow } from './pagedRow'

const styles = StyleSheet.create({
  row: { scrollSnapType: 'x mandatory', overscrollBehaviorX: 'contain' } as object,
  page: { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as object,
})

export const pagedRow: typeof phonePagedRow = { row: { style: styles.row }, page: styles.page }
