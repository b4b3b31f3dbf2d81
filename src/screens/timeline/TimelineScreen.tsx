/*
 * Puts the Timeline together: header, feed, notice of updates, plus button and the tray for
 * deleting several posts. One feed object from useTimelineContent supplies the list, the refresh
 * logic, the tray and the scrolling, so they agree on what is shown and selected. Its values are
 * merged with account, pill and upload state into one memoized context for the tiles. Posts to
 * scroll to arrive as a route parameter or as lastUploadedPostId, and the first is turned into the
 * second. Screen views are reported from here as well.
 */
import { type RouteProp, useIsFocused, useRoute } from '@react-navigation/native'
import { useEffect, useMemo, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { AppsflyerEvent, logAppsflyerEvent } from '@/analytics/attribution'
import { AnalyticsButtons, Screens } from '@/analytics/names'
import { eventEmitter } from '@/bridge/eventEmitter'
import { rootNavigate } from '@/bridge/navigation'
import type { FeedContext } from '@/bridge/routeRecords'
import type { TimelineTabParams } from '@/bridge/routes'
import { FadeIn300, FadeOut150 } from '@/components/animation/motion'
import { afterOpening, useIsFrameDrawn } from '@/components/loading/afterOpening'
import { Overlay } from '@/components/modals/Overlay'
import { useSetParams } from '@/components/navigation/useSetParams'
import { bgDefault } from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import { Preloader } from '@/components/widgets/Preloader'
import { useUploadsData } from '@/screens/addingContent'
import {
  deleteTrayHeight,
  eventEmitterTimeLineHeader,
  TimelineHeader,
  TimelineMultipleDeleteTray,
} from '@/screens/timelineHeader'
import { postById, store, useCustomSelector, WorkflowRunner } from '@/store'
import { showTimelineOf } from '@/workflows/openContent'
import { AddContentButton } from './addContent/AddContentButton'
import { FeedList, type FeedListHandle } from './FeedList'
import { placeOf } from './feed/rowGroups'
import { useOpeningLoads } from './feed/useOpeningLoads'
import { useRefresh } from './feed/useRefresh'
import { type TimelineContent, useTimelineContent } from './feed/useTimelineContent'
import { FirstRun } from './firstRun/FirstRun'
import { UpdatesToaster } from './UpdatesToaster'
import { usePill } from './usePill'

/**
 * Kept outside the component so that the list gets the same function on each render.
 */
const openFilters = () => eventEmitterTimeLineHeader.openFilterBS()

/** A child's whole life so far, the latest first. */
export function TimelineScreen() {
  const feed = useTimelineContent()
  const timelineId = useCustomSelector((state) => state.timelineId) ?? ''
  // When set, it replaces timelineId in the key of the list. A change of timelineId within the
  // same group therefore keeps the list mounted, together with its scroll position.
  const group = useCustomSelector((state) => state.groupsOfSubjectsId)
  // Pulling the list and pressing the notice share one isRefreshing flag, so the notice is
  // disabled while either is under way.
  const { isRefreshing, showUpdates, refresh } = useRefresh(feed)
  const extraData = useFeedContext(feed)
  const list = useRef<FeedListHandle>(null)
  const isFocused = useIsFocused()
  // Holds back the list and the plus button until the first frame is drawn. The header does not
  // wait for it.
  const isFrameDrawn = useIsFrameDrawn()
  useOpeningLoads()
  useScreenReports()
  useScrollToPost(feed, list)

  // The space under the last row follows what covers it: the delete tray in delete mode, otherwise
  // 100 where the plus button may stand, otherwise nothing. Delete mode is tested first because it
  // also takes the plus button away.
  return (
    <View testID="timeline" style={styles.screen}>
      <TimelineHeader />
      <View style={styles.feed}>
        {isFrameDrawn && (
          <FeedList
            key={group ?? timelineId} // another Timeline begins at its top
            ref={list}
            timelineContent={feed.timelineContent}
            filterState={feed.filterState}
            extraData={extraData}
            spaceAtEnd={feed.isDeleteMode ? deleteTrayHeight : feed.shouldRenderAddContentButton ? plusHeight : 0}
            isWaiting={feed.isWaiting}
            isRefreshing={isRefreshing}
            onRefresh={refresh}
            onOpenFilters={openFilters}
          />
        )}
        {(feed.waiting.length > 0 || feed.isAnnounced) && (
          <UpdatesToaster isBelowFilter={feed.filterState !== 'off'} isBusy={isRefreshing} onPress={showUpdates} />
        )}
        <Preloader showPreloader={feed.loading.includes(timelineId)} isConfined />
      </View>
      <FirstRun whileLoading={feed.whileLoading} />
      {isFrameDrawn && feed.shouldRenderAddContentButton && !feed.isDeleteMode && isFocused && (
        <Overlay isUnderSheets>
          <Animated.View
            entering={FadeIn300}
            exiting={FadeOut150}
            pointerEvents="box-none"
            style={StyleSheet.absoluteFill}
          >
            <AddContentButton testID="plusButton" />
          </Animated.View>
        </Overlay>
      )}
      <TimelineMultipleDeleteTray
        postsSelectedForDelete={feed.postsSelectedForDelete}
        toggleSelectedForDelete={feed.toggleSelectedForDelete}
        flushAllSelectedToDelete={feed.flushAllSelectedToDelete}
        whileLoading={feed.whileLoading}
        timelineId={timelineId}
      />
    </View>
  )
}

/**
 * Builds the extraData that reaches the tiles. They are memoized and compare it by reference, so
 * it is made anew just when one of its parts changes. A new part has to be added to the dependency
 * list too, or the tiles keep its old value. The fields written after subjectsData win over fields
 * of the same name in it.
 */
function useFeedContext(feed: TimelineContent): FeedContext {
  const accountId = useCustomSelector((state) => state.accountId)
  const userId = useCustomSelector((state) => state.userId)
  const isBrisvaleIndicationActivated = useCustomSelector((state) => !!state.isBrisvaleIndicationActivated)
  const uploadsData = useUploadsData()
  const { currentPill, onPressPill } = usePill()
  const { subjectsData, isDeleteMode, postsSelectedForDelete, toggleSelectedForDelete } = feed
  const { handleCheckAccessToLongTap, isUserTimelineOwner } = feed

  return useMemo(
    () => ({
      ...subjectsData,
      accountId,
      userId,
      isBrisvaleIndicationActivated,
      currentPill,
      onPressPill,
      isDeleteMode,
      postsSelectedForDelete,
      toggleSelectedForDelete,
      handleCheckAccessToLongTap,
      isUserTimelineOwner,
      uploadsData,
      onPressPromptItem,
    }),
    [
      subjectsData,
      accountId,
      userId,
      isBrisvaleIndicationActivated,
      currentPill,
      onPressPill,
      isDeleteMode,
      postsSelectedForDelete,
      toggleSelectedForDelete,
      handleCheckAccessToLongTap,
      isUserTimelineOwner,
      uploadsData,
    ],
  )
}

/**
 * Lives at module level, so its identity is fixed and the context above can leave it out of its
 * dependencies.
 */
function onPressPromptItem() {
  WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.AddTimelineBrisval })
  rootNavigate('Albums', { openPromptModal: true })
}

/** The feed has to be drawn with the new post in it first. */
const untilScroll = 1000

/** Goes to a post that was just made, changed or announced. */
function useScrollToPost(feed: TimelineContent, list: React.RefObject<FeedListHandle | null>) {
  // Both effects below communicate through lastUploadedPostId: the first sets it from the route,
  // the second uses it up.
  const { lastUploadedPostId, setLastUploadedPostId, timelineContent } = feed
  const { params } = useRoute<RouteProp<TimelineTabParams, 'Timeline'>>()
  const setParams = useSetParams<'Timeline'>()
  const postId = params?.postId

  // Clearing the parameter makes the request a single event. The effect runs again with null and
  // stops at the guard, and a later request for the same post then counts as a change.
  useEffect(() => {
    if (!postId) return
    showTimelineOf(postId)
    setLastUploadedPostId(postId)
    setParams({ postId: null })
  }, [postId, setParams, setLastUploadedPostId])

  // The id is cleared whether or not the post was found: one missing from the store or from
  // timelineContent gives place -1 and no scroll. The timer has no cleanup on purpose of order:
  // clearing the id reruns this effect, and a cleanup would cancel the scroll before its second
  // had passed. The place is the one found now, not when the timer fires.
  useEffect(() => {
    if (!lastUploadedPostId) return
    const post = postById(lastUploadedPostId)(store.getState())
    const place = post ? placeOf(post, timelineContent) : -1
    if (place >= 0) setTimeout(() => list.current?.scrollTo(place), untilScroll)
    setLastUploadedPostId(null)
  }, [lastUploadedPostId, setLastUploadedPostId, timelineContent, list])

  // Lets code outside the screen send the list to its first row. The ref is read at the time of
  // the call, so nothing happens while the list is not mounted.
  useEffect(() => {
    eventEmitter.switchTimeline = () => list.current?.scrollTo(0, false)
  }, [list])
}

/** Another Timeline, or another step of the first run, counts as another view. */
function useScreenReports() {
  const timelineId = useCustomSelector((state) => state.timelineId)
  const step = useCustomSelector((state) => state.ftueStatus?.step)
  const isFocused = useIsFocused()

  // The focus check keeps a change of Timeline or step that happens behind another screen from
  // being reported. The report itself waits for afterOpening, whose result is handed back to
  // useWhenever.
  useWhenever([isFocused, timelineId, step], () => {
    if (isFocused) return afterOpening(() => void report())
  })
}

/**
 * One view goes to two places: the attribution service and the analytics workflow.
 */
function report() {
  logAppsflyerEvent(AppsflyerEvent.timeline)
  WorkflowRunner.run(['analytics', 'logScreenView'], { screen: Screens.Timeline })
}

/** Of the plus button, with the air around it. */
const plusHeight = 100

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  feed: { flex: 1 },
})
