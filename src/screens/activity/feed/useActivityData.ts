import { useIsFocused, useNavigation } from '@react-navigation/native'
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { checkToken } from '@/api/session/checkToken'
import { rootNavigate } from '@/bridge/navigation'
import { useBusy } from '@/components/useBusy'
import { useRetryOnline } from '@/components/useRetryOnline'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import { pushMessaging } from '@/platform/services/pushMessaging'
import {
  ActivityTypes,
  everySubject,
  StateHelper,
  store,
  type TimelineActivity,
  useCustomSelector,
  WorkflowRunner,
} from '@/store'
import { openAlbumItem, openPost, openProfile } from '@/workflows/openContent'
import { getUpdatedPosts, updateAlbums } from '@/workflows/updates'
import { queryOf } from './activityFilter'

const portion = 40

/** The entries of the Timeline on screen. */
export function useActivityData() {
  const timelineId = useCustomSelector((state) => state.timelineId)
  const activityArr = useCustomSelector((state) => state.activities)
  const filter = useCustomSelector((state) => state.filterActivity)
  const isFilterActivityOpen = useCustomSelector((state) => state.isFilterActivityOpen)
  const language = useCustomSelector((state) => state.contentLanguage) // of the albums in the entries
  const rights = useCustomSelector((state) => state.permissions?.[timelineId ?? '']) // some read no comments, or no albums
  const [status, setStatus] = useState<'loading' | 'loaded' | 'failed'>('loading')
  const [refreshing, run] = useBusy()
  const isTurningPage = useRef(false)
  /** The Timeline whose news have come. Whoever leaves before that has seen none. */
  const seen = useRef<string>(undefined)

  async function load(limit: number, skip: number) {
    const queryData = { ...queryOf(store.getState().filterActivity), limit, skip, timelineUid: timelineId ?? '' }
    const isLoaded = await WorkflowRunner.run(['activity', 'getEventHistory'], queryData)
    if (isLoaded && timelineId === store.getState().timelineId) seen.current = timelineId ?? undefined
    setStatus(isLoaded ? 'loaded' : 'failed')
  }

  const loadAnew = useEffectEvent(() => load(portion, 0))
  useWhenever([filter, isFilterActivityOpen, timelineId, language, rights?.join()], () => {
    if (!isFilterActivityOpen) loadAnew()
  })
  /** As much as is there: whoever reads further down keeps their place. */
  const loadAgain = () => load(Math.max(activityArr.length, portion), 0)
  useRetryOnline(status === 'failed', loadAgain)

  // Whoever comes back from a photo may have taken back a comment or a like there.
  const isFocused = useIsFocused()
  useWhenever([isFocused], () => {
    if (isFocused && seen.current) loadAgain()
  })

  useContentOf(activityArr)
  useShownNotifications()
  useLeaving(seen)

  return {
    /** Until the first answer, and while there is nothing to show for a failed one. */
    isLoading: status === 'loading',
    hasFailed: status === 'failed' && !activityArr.length,
    activityArr,
    isFilterActivityOpen,
    refreshing,
    handleRefresh: () => run(loadAgain),
    async handleOnEndReached() {
      if (isTurningPage.current || activityArr.length < portion) return
      isTurningPage.current = true
      await load(portion, activityArr.length)
      isTurningPage.current = false
    },
    handleItemPress: useStableCallback(async (activity: TimelineActivity) => {
      open(activity)
      await WorkflowRunner.run(['activity', 'markActivitiesAsSeenById'], activity.activityId)
      await loadAgain()
    }),
  }
}

const { addBrisval, albumLike, albumComment, createTimeline, inviteAcceptedByMe, acceptInvite } = ActivityTypes

/** Goes to what an entry is about. */
function open(activity: TimelineActivity) {
  const { eventTypeId, postId, postIdArray, albumId, albumCardId, albumIdArray } = activity
  const id = postId ?? (postIdArray?.length === 1 ? postIdArray[0] : undefined)
  if (id) return openPost({ id, isSwipeDisabled: true })
  if (postIdArray?.length) return rootNavigate('MultipleMediaScreen', { activity })
  if (eventTypeId === addBrisval || eventTypeId === albumLike || eventTypeId === albumComment) {
    return openAlbumItem({ albumId: albumId ?? '', cardId: albumCardId ?? '', itemId: albumIdArray?.[0] })
  }
  if (eventTypeId === createTimeline || eventTypeId === inviteAcceptedByMe || eventTypeId === acceptInvite) {
    openProfile()
  }
}

/** What the entries speak of is on its way to the device. */
function useContentOf(activities: TimelineActivity[]) {
  useWhenever([activities], () => {
    getUpdatedPosts()
    updateAlbums()
  })
}

const hasNews = () => everySubject().some(({ unseenQuantity }) => unseenQuantity)

/** What the system still shows goes with the last entry that is opened. */
function useShownNotifications() {
  const isNewsLeft = useCustomSelector(hasNews)
  const wasNewsLeft = useRef(isNewsLeft)

  useEffect(() => {
    if (wasNewsLeft.current && !isNewsLeft) pushMessaging.clearShown()
    wasNewsLeft.current = isNewsLeft
  }, [isNewsLeft])
}

/** Whoever leaves has seen everything. */
function useLeaving(seen: RefObject<string | undefined>) {
  const navigation = useNavigation()

  useEffect(() => navigation.addListener('focus', () => void checkToken()), [navigation])

  useEffect(
    () =>
      navigation.addListener('beforeRemove', async () => {
        const { current: timelineUid } = seen
        StateHelper.setAll({ filterActivity: [], isFilterActivityOpen: false })
        if (!timelineUid) return
        await WorkflowRunner.run(['activity', 'markAllActivitiesAsSeenByTimelineId'], timelineUid)
        await WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated'])
        await WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])
        if (!hasNews()) pushMessaging.clearShown()
      }),
    [navigation, seen],
  )
}
