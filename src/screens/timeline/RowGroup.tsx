import { StyleSheet, View } from 'react-native'
import type { FeedContext } from '@/bridge/routeRecords'
import { gridPattern, gridPatternSizes } from '@/components/tiles/gridPattern'
import type { TimelineRowGroup } from './feed/rowGroups'
import { TimeLineListItem } from './TimeLineListItem'

interface RowGroupProps {
  item: TimelineRowGroup
  extraData: FeedContext
}

/** Up to ten posts in their pattern. */
export const renderTimelineItem = ({ item, extraData }: RowGroupProps) => {
  const tile = (index: number) => {
    const post = item[index]
    const gridItemStyle = gridPattern[index]
    if (!post || !gridItemStyle) return null
    return <TimeLineListItem item={post} index={index} extraData={extraData} gridItemStyle={gridItemStyle} />
  }

  return (
    <View style={{ height: gridPatternSizes[item.length - 1] ?? 0 }}>
      {tile(0)}
      <View style={styles.row}>
        {tile(1)}
        {tile(2)}
        {tile(3)}
      </View>
      <View style={styles.row}>
        {tile(4)}
        <View>
          {tile(5)}
          {tile(6)}
        </View>
      </View>
      <View style={styles.row}>
        {tile(7)}
        {tile(8)}
        {tile(9)}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' } })
