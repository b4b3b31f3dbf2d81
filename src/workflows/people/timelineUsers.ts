import { request } from '@/api/client'
import { graphql, withFragments } from '@/api/graphql'
import { StateHelper, store, type TimelineUserInfo } from '@/store'

const userFields = graphql(`
  fragment TimelineUserFields on TimelineUser {
    id: uid
    nickname
    media {
      file_path
    }
    hasLeft
  }
`)

const retrieveUsersFromTimelineV3 = withFragments(
  graphql(`
    query retrieveUsersFromTimelineV3($timelineUid: String!) {
      retrieveUsersFromTimelineV3(timelineUid: $timelineUid) {
        ...TimelineUserFields
      }
    }
  `),
  userFields,
)

const retrieveUsersFromTimelinesV2 = withFragments(
  graphql(`
    query retrieveUsersFromTimelinesV2($timelines: [String!]!) {
      retrieveUsersFromTimelinesV2(timelines: $timelines) {
        ...TimelineUserFields
      }
    }
  `),
  userFields,
)

/** The people around the Timelines on screen, whose names stand beside what they say there. */
export const timelineUsers = {
  /**
   * Learns the names and pictures of everybody who sees what is on screen, or did when they said something there. With
   * `localUsage` those who still see it are given back, else all join those that the device knows. Nothing comes of it
   * when something else is on screen by then.
   */
  async getInviteesData({ localUsage }: { localUsage: boolean }) {
    const { timelineId, groupsOfSubjectsId, groupsOfSubjects } = store.getState()
    try {
      const users = groupsOfSubjectsId
        ? await usersOfGroup(groupsOfSubjects?.find(({ id }) => id === groupsOfSubjectsId)?.timelines)
        : (await request(retrieveUsersFromTimelineV3, { timelineUid: timelineId ?? '' })).retrieveUsersFromTimelineV3
      const now = store.getState()
      if (now.timelineId !== timelineId || now.groupsOfSubjectsId !== groupsOfSubjectsId) return undefined
      if (localUsage) return users.filter(({ hasLeft }) => !hasLeft)
      const infos = users.map(({ id, nickname, media }): [string, TimelineUserInfo] => [
        id,
        { nickname, file_path: media?.file_path ?? '' },
      ])
      StateHelper.mergeIn(['inviteesData'], Object.fromEntries(infos))
    } catch {}
    return undefined
  },
}

async function usersOfGroup(timelines?: string[]) {
  if (!timelines) throw new Error('The current group is not known')
  return (await request(retrieveUsersFromTimelinesV2, { timelines })).retrieveUsersFromTimelinesV2
}
