/*
 * Turns one group of feed items into a grid of tiles, pairing each item with the gridPattern entry
 * at the same index. An index that lacks either its item or its pattern entry draws no tile.
 */
import type { FeedContext } from '@/bridge/routeRecords'
import { gridPattern } from '@/components/tiles/gridPattern'
import { PostGrid } from '@/components/tiles/PostGrid'
import type { TimelineRowGroup } from './feed/rowGroups'
import { TimeLineListItem } from './TimeLineListItem'

interface RowGroupProps {
  item: TimelineRowGroup
  extraData: FeedContext
}

export const renderTimelineItem = ({ item, extraData }: RowGroupProps) => (
  <PostGrid
    count={item.length}
    tile={(index) => {
      const post = item[index]
      const gridItemStyle = gridPattern[index]
      return (
        post &&
        gridItemStyle && (
          <TimeLineListItem item={post} index={index} extraData={extraData} gridItemStyle={gridItemStyle} />
        )
      )
    }}
  />
)
