/*
 * Draws the feed as a list of post groups, with a header whose height can change, states for an
 * empty or filtered feed, and the age label over it. Scrolling is kept in refs and passed straight
 * to the label, so the list need not be drawn again on each event. Offsets of posts are counted
 * from below the header, so its measured height is added when jumping to a post and taken away
 * when telling the label where the feed stands.
 */
import { FlashList, type FlashListRef } from '@shopify/flash-list'
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native'
import type { FeedContext } from '@/bridge/routeRecords'
import { useIsOpened } from '@/components/loading/afterOpening'
import { getScrollingOffset } from '@/components/tiles/gridPattern'
import { DeviceMetrics } from '@/components/tokens'
import { useStableCallback } from '@/components/useStableCallback'
import { useTranslation } from '@/localization/translate'
import { RefreshControl } from '@/platform/views/RefreshControl'
import { NoPostsErrorState, TimeLineNoFilter, TimeLineWithFilter } from '@/screens/timelineHeader'
import { holdBack } from '@/workflows/posts/waitingPosts'
import { AgeLabel, type AgeLabelHandle } from './AgeLabel'
import { FeedSkeleton } from './FeedSkeleton'
import type { TimelineRowGroup } from './feed/rowGroups'
import type { TimelineContent } from './feed/useTimelineContent'
import { renderTimelineItem } from './RowGroup'

/**
 * Lets the parent move the list without holding its scroll position or knowing about the header.
 */
export interface FeedListHandle {
  /** To an item, counted from the first one. */
  scrollTo(index: number, animated?: boolean): void
}

interface FeedListProps extends Pick<TimelineContent, 'timelineContent' | 'filterState'> {
  ref: Ref<FeedListHandle>
  extraData: FeedContext
  /** How much of the list something covers from below: the last rows can be scrolled free of it. */
  spaceAtEnd: number
  /** Posts may still arrive. */
  isWaiting: boolean
  isRefreshing: boolean
  onRefresh: () => void
  onOpenFilters: () => void
}

/** The posts, group after group. */
export function FeedList(props: FeedListProps) {
  const { ref, timelineContent, filterState, extraData, spaceAtEnd } = props
  const { isWaiting, isRefreshing, onRefresh, onOpenFilters } = props
  const { t } = useTranslation()
  const list = useRef<FlashListRef<TimelineRowGroup>>(null)
  const age = useRef<AgeLabelHandle>(null)
  /** What stands above the posts. */
  const headerHeight = useRef(0)
  // The last known scroll position from the top of the content. It is kept because the header can
  // change its height without a scroll event, and the label then needs a new offset.
  const scrolled = useRef(0)
  // Looks into the first group, not at the number of groups: a list with one empty group has a
  // length but no posts. With a filter on, that case gets the footer for no results, while a list
  // without groups gets the empty component.
  const hasPosts = !!timelineContent[0]?.length
  const isOpened = useIsOpened()
  const [isScrolled, setIsScrolled] = useState(false)
  const isFiltered = filterState !== 'off'

  useImperativeHandle(
    ref,
    () => ({
      // Index 0 gives offset 0, the very top with the header in view; any other index adds the
      // header to the offset in the grid. Only refs are read, so the empty dependencies do not
      // make it stale.
      scrollTo: (index, animated = true) =>
        list.current?.scrollToOffset({
          offset: index && headerHeight.current + getScrollingOffset(index),
          animated,
        }),
    }),
    [],
  )

  // When a header of 60 goes away at a scroll position of 100, the label moves from 40 to 100
  // without any scrolling.
  const standBelow = useStableCallback((height: number) => {
    headerHeight.current = height
    age.current?.scrollTo(scrolled.current - height)
  })

  // The position is stored first, because the lines after it read it. The first event also sets
  // isScrolled for good; setting it to true again changes nothing.
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    scrolled.current = nativeEvent.contentOffset.y
    setIsScrolled(true)
    // True from 20 points on, and false again once the top is in view.
    holdBack(scrolled.current >= topInView)
    // Less than 0 while the header is still partly in view, and the label then draws nothing.
    age.current?.scrollTo(scrolled.current - headerHeight.current)
  }

  // Until the screen is opened or scrolled, nothing is drawn beyond the visible part, which keeps
  // the first drawing small; later it is one window height ahead. The space at the end is added
  // only under posts, so it does not push the states without posts. The label is left out when
  // extraData has groupData.
  return (
    <View style={styles.list}>
      <FlashList
        ref={list}
        testID="timelineList"
        data={timelineContent}
        extraData={extraData}
        renderItem={renderGroup}
        keyExtractor={keyOf}
        getItemType={countOf}
        maintainVisibleContentPosition={keepsNoPlace}
        drawDistance={isOpened || isScrolled ? DeviceMetrics.window.height : 0}
        overrideProps={oneGroupFirst}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={100}
        contentContainerStyle={{ paddingBottom: hasPosts ? spaceAtEnd : 0 }}
        onScroll={follow}
        refreshControl={<RefreshControl refreshing={isRefreshing} label={t('refresh')} onRefresh={onRefresh} />}
        // It is always there, and above the posts: what leaves it fades while they take its place.
        ListHeaderComponentStyle={styles.header}
        ListHeaderComponent={
          <View onLayout={({ nativeEvent }) => standBelow(nativeEvent.layout.height)}>
            {isFiltered && hasPosts && <TimeLineWithFilter onPress={onOpenFilters} />}
          </View>
        }
        ListFooterComponent={
          isFiltered && !hasPosts && timelineContent.length ? <TimeLineNoFilter state={filterState} /> : null
        }
        ListEmptyComponent={isWaiting ? FeedSkeleton : NoPostsErrorState}
      />
      {!extraData.groupData && hasPosts && <AgeLabel ref={age} groups={timelineContent} />}
    </View>
  )
}

/**
 * Stands outside the component so that it is the same function on each render. What the rows need
 * comes through extraData, and a change of that is what tells the list to draw them again.
 */
const renderGroup = ({ item, extraData }: { item: TimelineRowGroup; extraData?: FeedContext }) =>
  extraData ? renderTimelineItem({ item, extraData }) : null
/**
 * The first item names the group, so a group that begins with another item counts as another row.
 * An empty group has no id and takes its place in the list.
 */
const keyOf = (group: TimelineRowGroup, at: number) => group[0]?.id ?? String(at)
/**
 * The list reuses views among items of one type, so a group takes over the view of another with as
 * many items, and the number of children stays the same.
 */
const countOf = (group: TimelineRowGroup) => group.length
/** Scrolled less than this, the top is in view. */
const topInView = 20
/** A new post moves all others by one place: there is nothing to hold on to. */
const keepsNoPlace = { disabled: true }
/** It fills a phone's screen. */
const oneGroupFirst = { initialDrawBatchSize: 1 }

const styles = StyleSheet.create({ list: { flex: 1 }, header: { zIndex: 1 } })
