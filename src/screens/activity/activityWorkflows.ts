/*
 * Fetches two activity histories, one for a Timeline and one for the account, and tells the server
 * which entries were seen or closed. Fetched pages go into the store: a request without skip
 * replaces the list, one with skip is joined to it by withMore. Two counters in the module number
 * the lists, so that a late answer for an older list is dropped. The marking methods only report
 * whether the request succeeded and write nothing to the store.
 */
import { request } from '@/api/client'
import type { EventFilterGraphqlV2, EventForAccountFilterGraphql } from '@/api/generated/graphql'
import { graphql, withFragments } from '@/api/graphql'
import { withMore } from '@/api/withMore'
import { type AccountActivity, StateHelper, store, type TimelineActivity } from '@/store'

/** What also comes with a live entry. */
export const activityFields = graphql(`
  fragment ActivityFields on TimelineActivity {
    activityCoverUri
    commentText
    activityId: activityUid
    eventTypeId
    photoCount
    postId: postUid
    postIdArray: relatedPosts
    publisherId: publisherUid
    videoCount
    isSeen
    created_at
    entityType
    inviteeName
    albumCardId: albumCardUid
    albumCardName
    albumId: albumUid
    albumIdArray: relatedAlbumContentMedia
    albumName
    postType
  }
`)

export const accountActivityFields = graphql(`
  fragment AccountActivityFields on AccountActivity {
    activityCoverUri
    activityUid
    created_at
    eventType
    gemsEarned
    isSeen
    publisherAvatarUri
    publisherNickname
    publisherUid
    inviteeName
    subjectName
    expiredInviteeStatus
    inviteeUid
    loveAnimationUrl
    loveColorCode
    loveTitle
    loveDescription
    productThumbnailUrl
    productLogoUrl
    albumCoverRelatedToProductUrl
    productLink
    productTitle
    productDescription
    productName
    brandName
    visitBtn
  }
`)

/**
 * Asks for the publisher's avatar, nickname and the subject's name on top of the shared fields,
 * since a live entry is described by ActivityFields alone.
 */
const getEventHistoryV2 = withFragments(
  graphql(`
    query getEventHistoryV2($queryData: EventFilterGraphqlV2!) {
      getEventHistoryV2(queryData: $queryData) {
        ...ActivityFields
        publisherAvatarUri
        publisherNickname
        subjectName
      }
    }
  `),
  activityFields,
)

const getEventForAccountHistory = withFragments(
  graphql(`
    query getEventForAccountHistory($queryData: EventForAccountFilterGraphql!) {
      getEventForAccountHistory(queryData: $queryData) {
        ...AccountActivityFields
        albumName
        albumCardName
      }
    }
  `),
  accountActivityFields,
)

/**
 * Takes a list of ids, though the method below sends one at a time.
 */
const markActivitiesAsSeenByIdV2 = graphql(`
  mutation markActivitiesAsSeenByIdV2($activities: [String!]!) {
    markActivitiesAsSeenByIdV2(activities: $activities) {
      uid
      isSeen
    }
  }
`)

const markActivitiesAsSeenByTimelineIdV2 = graphql(`
  mutation markActivitiesAsSeenByTimelineIdV2($timelineUid: String!) {
    markActivitiesAsSeenByTimelineIdV2(timelineUid: $timelineUid) {
      uid
      isSeen
    }
  }
`)

const markActivitiesForAccountAsSeenById = graphql(`
  mutation markActivitiesForAccountAsSeenById($activities: [String!]!) {
    markActivitiesForAccountAsSeenById(activities: $activities) {
      id
      isSeen
    }
  }
`)

const markAllActivitiesForAccountAsSeen = graphql(`
  mutation markAllActivitiesForAccountAsSeen {
    markAllActivitiesForAccountAsSeen {
      id
      isSeen
    }
  }
`)

const markActivitiesForAccountAsClosedById = graphql(`
  mutation markActivitiesForAccountAsClosedById($activities: [String!]!) {
    markActivitiesForAccountAsClosedById(activities: $activities) {
      uid
      isClosed
    }
  }
`)

/** Lists begin anew with their first page. Pages that were asked for before that belong to nobody any more. */
let timelineList = 0
let accountList = 0

/**
 * Turns a request into a plain yes or no: it resolves to false where the request rejects, so
 * callers check the result and need no catch.
 */
const done = (work: Promise<unknown>) =>
  work.then(
    () => true,
    () => false,
  )

/** What the family does, and what concerns the account. A failure leaves the lists as they are. */
export const activity = {
  async getEventHistory(queryData: EventFilterGraphqlV2) {
    // A skip of 0 or none starts a new list and raises the counter before the request goes out.
    // Say the counter is 4: a page with skip 20 remembers 4, then a refresh makes it 5, and the
    // page arriving later finds 4 against 5 and is dropped.
    const list = queryData.skip ? timelineList : ++timelineList
    try {
      const page: readonly TimelineActivity[] = (await request(getEventHistoryV2, { queryData })).getEventHistoryV2
      // The counter alone is not enough: the user may have switched to another Timeline without a
      // new first page being asked for, and these entries would then land under the wrong one.
      const isWanted = list === timelineList && store.getState().timelineId === queryData.timelineUid
      if (isWanted) {
        StateHelper.updateIn(['activities'], (known) =>
          queryData.skip ? withMore(known, page, ({ activityId }) => activityId) : [...page],
        )
      }
      // True means that the server answered, even if the page was dropped as outdated.
      return true
    } catch {
      return false
    }
  },

  async getEventForAccountHistory(queryData: EventForAccountFilterGraphql) {
    const list = queryData.skip ? accountList : ++accountList
    try {
      const answer = await request(getEventForAccountHistory, { queryData })
      const page: readonly AccountActivity[] = answer.getEventForAccountHistory
      // No Timeline is compared here, as this list belongs to the account and outlives a switch
      // between Timelines.
      if (list === accountList) {
        StateHelper.updateIn(['accountActivities'], (known) =>
          queryData.skip ? withMore(known, page, ({ activityUid }) => activityUid) : [...page],
        )
      }
      return true
    } catch {
      return false
    }
  },

  markActivitiesAsSeenById: (activityId: string) =>
    done(request(markActivitiesAsSeenByIdV2, { activities: [activityId] })),

  markAllActivitiesAsSeenByTimelineId: (timelineUid: string) =>
    done(request(markActivitiesAsSeenByTimelineIdV2, { timelineUid })),

  markActivitiesForAccountAsSeenById: (activityUid: string) =>
    done(request(markActivitiesForAccountAsSeenById, { activities: [activityUid] })),

  markActivitiesForAccountAsSeen: () => done(request(markAllActivitiesForAccountAsSeen)),

  markActivitiesForAccountAsClosedById: (activityUid: string) =>
    done(request(markActivitiesForAccountAsClosedById, { activities: [activityUid] })),
}
