import { useWhenever } from '@/components/useWhenever'
import '../workflows'
import { useEffect, useMemo, useRef } from 'react'
import { subscribe } from '@/api/client'
import { graphql, withFragments } from '@/api/graphql'
import { useAppState } from '@/platform/app/useAppState'
import { accountActivityFields, activityFields } from '@/screens/activity/activityWorkflows'
import { queryOf } from '@/screens/activity/feed/activityFilter'
import {
  type AccountActivity,
  type ActivityType,
  ActivityTypes,
  hasSettledIn,
  isClaimable,
  isInFirstRun,
  type RecommendedProduct,
  StateHelper,
  store,
  type TimelineActivity,
  useCustomSelector,
  WorkflowRunner,
} from '@/store'
import { refreshMailbox } from '@/workflows/account/mailbox'
import { loadRecommendations, recommendedProductFields } from '@/workflows/discover/productRecommendations'
import { getAchievements, getUpdatedPosts, updateAlbums, updateSubjects } from '@/workflows/updates'

const newActivityFiredV2 = withFragments(
  graphql(`
    subscription newActivityFiredV2($userUid: String!, $timelineUid: String!) {
      newActivityFiredV2(userUid: $userUid, timelineUid: $timelineUid) {
        ...ActivityFields
      }
    }
  `),
  activityFields,
)

const newActivityForAccountFired = withFragments(
  graphql(`
    subscription newActivityForAccountFired($accountUid: String!) {
      newActivityForAccountFired(accountUid: $accountUid) {
        ...AccountActivityFields
        accountUid
      }
    }
  `),
  accountActivityFields,
)

const achievementsCompleted = graphql(`
  subscription achievementsCompleted($accountUid: String!) {
    achievementsCompleted(accountUid: $accountUid) {
      accountUid
      completed
    }
  }
`)

const newAdsProductTriggered = withFragments(
  graphql(`
    subscription newAdsProductTriggered($accountUid: String!) {
      newAdsProductTriggered(accountUid: $accountUid) {
        ...RecommendedProductFields
        wasEverHidden
        createdAt
        accountUid
      }
    }
  `),
  recommendedProductFields,
)

/** Keeps the bell, the mailbox, the achievements and their lists true while the app runs. */
export function ActivityObserver() {
  const authorized = useCustomSelector((state) => state.authorized)
  const userId = useCustomSelector((state) => state.userId)
  const accountId = useCustomSelector((state) => state.accountId)
  const timelineId = useCustomSelector((state) => state.timelineId)
  const activities = useCustomSelector((state) => state.activities)
  const mailbox = useCustomSelector((state) => state.accountActivities)
  const achievements = useCustomSelector((state) => state.achievements)
  const isFirstRun = useCustomSelector(isInFirstRun)
  const appState = useAppState()

  // Whatever happens changes how much of it is new, which the lists of children and pets tell. Some of it may have come
  // during the first run. At the start and at every return, `ContentPermissionsObserver` asks for those lists.
  const entries = useMemo(() => activities.map((entry) => [versionOf(entry), entry.isSeen]).join(), [activities])
  const happened = [timelineId, entries, isFirstRun].join()
  const known = useRef(happened)
  useWhenever([happened], () => {
    const isNew = happened !== known.current
    known.current = happened
    if (isNew && authorized && appState.state === 'active' && hasSettledIn(store.getState())) updateSubjects()
  })

  // What was read on another phone is not new here either.
  useEffect(() => {
    if (authorized && appState.state === 'active') refreshMailbox()
  }, [authorized, appState])

  useEffect(() => {
    if (!authorized) return
    const isNew = mailbox.some(({ isSeen }) => !isSeen) || !!achievements?.some(isClaimable)
    StateHelper.setIn(['accountActivityBadge'], isNew)
  }, [authorized, mailbox, achievements])

  useEffect(() => {
    StateHelper.setIn(['activities'], []) // they belong to the Timeline before
    if (!authorized || !userId || !timelineId) return
    return subscribe(
      newActivityFiredV2,
      { userUid: userId, timelineUid: timelineId },
      (event) => event.newActivityFiredV2 && takeUp(event.newActivityFiredV2),
      () => catchUp(timelineId),
    )
  }, [authorized, userId, timelineId])

  useEffect(() => {
    if (!authorized || !accountId) return
    const onEvent = async (entry?: AccountActivity | null) => {
      if (!isInFirstRun(store.getState())) await WorkflowRunner.run(['account', 'getGems'])
      if (entry) StateHelper.updateIn(['accountActivities'], (known) => upsert(known, entry, 'activityUid'))
    }
    return subscribe(
      newActivityForAccountFired,
      { accountUid: accountId },
      (event) => onEvent(event.newActivityForAccountFired),
      refreshMailbox,
    )
  }, [authorized, accountId])

  useEffect(() => {
    if (!authorized || !accountId) return
    return subscribe(achievementsCompleted, { accountUid: accountId }, getAchievements, getAchievements)
  }, [authorized, accountId])

  useEffect(() => {
    if (!authorized || !accountId) return
    const onEvent = (product?: RecommendedProduct | null) => {
      if (product) StateHelper.updateIn(['recommendedAdsProducts'], (known) => upsert(known ?? [], product, 'uid'))
    }
    return subscribe(
      newAdsProductTriggered,
      { accountUid: accountId },
      (event) => onEvent(event.newAdsProductTriggered),
      loadRecommendations,
    )
  }, [authorized, accountId])

  return null
}

/** Learns what happened while the connection was lost: how much of it is new, and what an open list would show. */
function catchUp(timelineUid: string) {
  updateSubjects()
  const { activities, filterActivity } = store.getState()
  if (!activities.length) return
  const queryData = { ...queryOf(filterActivity), limit: activities.length, skip: 0, timelineUid }
  WorkflowRunner.run(['activity', 'getEventHistory'], queryData)
}

/** A like that was taken back and comes again is the same entry, and news once more. */
const versionOf = ({ activityId, created_at }: TimelineActivity) => `${activityId} ${created_at}`

let latestEntry: string | undefined

const { like, comment, addBrisval, albumLike, albumComment } = ActivityTypes
/** What nothing else announces. New posts are waited for by `useLiveUpdates`, until their files can be seen. */
const onPosts: readonly ActivityType[] = [like, comment]
const inAlbums: readonly ActivityType[] = [addBrisval, albumLike, albumComment]

/**
 * An entry that the filter may not let through stays out of the list, but what it speaks of comes all the same. One with
 * a picture comes twice, the second time when the picture can be seen: how much is new has not changed by then.
 */
function takeUp(activity: TimelineActivity) {
  const isNew = versionOf(activity) !== latestEntry
  latestEntry = versionOf(activity)
  const { inviteesData, filterActivity } = store.getState()
  const isFiltered = filterActivity.length > 0
  if (!inviteesData?.[activity.publisherId]) WorkflowRunner.run(['media', 'getInviteesData'], { localUsage: false })
  if (!isFiltered) StateHelper.updateIn(['activities'], (known) => upsert(known, activity, 'activityId'))
  else if (isNew) updateSubjects()
  if (isFiltered || onPosts.includes(activity.eventTypeId)) getUpdatedPosts()
  if (isFiltered || inAlbums.includes(activity.eventTypeId)) updateAlbums()
}

/** What is known keeps its place; what is new comes first. */
function upsert<T extends object, K extends keyof T>(known: readonly T[], entry: T, id: K): T[] {
  const at = known.findIndex((other) => other[id] === entry[id])
  if (at < 0) return [entry, ...known]
  return known.map((other, i) => (i === at ? { ...other, ...entry } : other))
}
