/*
 * Fetches the user's own and followed subjects, and chooses which Timeline is on screen. A list
 * that differs from the store goes through `storeSubjects`, which also clears away Timelines that
 * are shared no more. Failed requests are caught here and become a plain value, so callers check
 * the answer instead of catching.
 */
import isEqual from 'fast-deep-equal'
import { request, visitor } from '@/api/client'
import { messageOf } from '@/api/failures'
import { graphql, withFragments } from '@/api/graphql'
import { newestAnswer } from '@/api/newestAnswer'
import { type AccountSubject, everySubject, type FollowedSubject, StateHelper, store, WorkflowRunner } from '@/store'
import { asCurrentSubject } from './currentSubject'
import { storeSubjects } from './lostSubjects'
import { timelineGroups } from './timelineGroups'

/**
 * Both lists ask for the same fields, so that own and followed subjects can be searched together.
 * The alias `timelineId` is the name by which the store looks them up.
 */
const subjectFields = graphql(`
  fragment SubjectFields on AccountSubject {
    uid
    name
    birthday
    type
    timelineId: timelineUid
    originalMediaUid
    originalFilePath
    isChosen
    smallMediaFilepath
    middleMediaFilepath
    squaredMediaFilepath
    unseenQuantity
  }
`)

/**
 * A query that spreads a fragment must be sent together with its definition, which is why
 * `subjectFields` is passed along.
 */
const getSubjectsPaginatedV2 = withFragments(
  graphql(`
    query getSubjectsPaginatedV2($query: AccountSubjectPaginatedGraphqlV2!) {
      getSubjectsPaginatedV2(query: $query) {
        ...SubjectFields
      }
    }
  `),
  subjectFields,
)

const getFollowingSubjectsPaginatedV2 = withFragments(
  graphql(`
    query getFollowingSubjectsPaginatedV2($query: AccountSubjectPaginatedGraphqlV2!) {
      getFollowingSubjectsPaginatedV2(query: $query) {
        ...SubjectFields
        accountId: accountUid
        userId: userUid
        ownerName
      }
    }
  `),
  subjectFields,
)

const unfollowTimelineV2 = graphql(`
  mutation unfollowTimelineV2($timelineUid: String!) {
    unfollowTimelineV2(timelineUid: $timelineUid)
  }
`)

const getInviteInfo = graphql(`
  query getInviteInfo($token: String!) {
    getInviteInfo(token: $token) {
      publisherName
      subjectAvatarUri
      subjectName
    }
  }
`)

/** The one page that is ever read. */
const query = { take: 100, skip: 0 }

/**
 * Kept outside the methods, so that overlapping calls for a list share one keeper. Each list has
 * its own, as an answer about one says nothing about the age of the other.
 */
const keepNewest = { own: newestAnswer(), followed: newestAnswer() }

/** The user's own subjects, those of others, and groups of their Timelines. */
export const subjects = {
  ...timelineGroups,

  /** Gives the list, or nothing when it cannot be had. */
  async getSubjectsPaginated(): Promise<AccountSubject[] | undefined> {
    try {
      const ask = async () => (await request(getSubjectsPaginatedV2, { query })).getSubjectsPaginatedV2
      // The `await` is needed: without it a rejection would pass by the `catch` below.
      return await keepNewest.own(ask, (accountSubjects) => {
        // Compared by content, since each answer brings new objects. An equal list leaves the
        // store untouched.
        if (!isEqual(accountSubjects, store.getState().accountSubjects)) storeSubjects({ accountSubjects })
      })
    } catch {
      return undefined
    }
  },

  async getFollowingSubjectsPaginated(): Promise<FollowedSubject[] | undefined> {
    try {
      const ask = async () =>
        (await request(getFollowingSubjectsPaginatedV2, { query })).getFollowingSubjectsPaginatedV2
      return await keepNewest.followed(ask, (followingAccountSubjects) => {
        if (isEqual(followingAccountSubjects, store.getState().followingAccountSubjects)) return
        // Only this list is handed over. `storeSubjects` takes the own subjects from the store, so
        // they don't count as lost.
        storeSubjects({ followingAccountSubjects })
      })
    } catch {
      return undefined
    }
  },

  /** Shows one of the Timelines. An own one comes before a followed one. */
  async switchToTimeline({ timelineId }: { timelineId: string }) {
    const subject = everySubject().find((each) => each.timelineId === timelineId)
    if (!subject) return
    // This comes before the albums are updated, as that workflow is given no Timeline and has to
    // find it in the store. It also leaves a group that was on screen.
    StateHelper.setAll(asCurrentSubject(subject))
    WorkflowRunner.run(['albums', 'updateAlbumsData'])
  },

  async unfollowTimeline({ timelineUid }: { timelineUid: string }) {
    try {
      // A confirmed unfollowing gives the service's answer, a denied one undefined, and a failed
      // request false.
      return (await request(unfollowTimelineV2, { timelineUid })).unfollowTimelineV2 || undefined
    } catch {
      return false
    }
  },

  /** What a visitor may know of an invitation before signing in. */
  async getInviteInfo({ token }: { token: string }) {
    try {
      // Here `getInviteInfo` is the query above, not this method. It is sent as `visitor`, because
      // nobody needs to be signed in yet.
      const info = (await request(getInviteInfo, { token }, visitor)).getInviteInfo
      return { error: false, nickname: info.publisherName, uri: info.subjectAvatarUri, babyName: info.subjectName }
    } catch (error) {
      return { error: true, errorMessage: messageOf(error) }
    }
  },
}
