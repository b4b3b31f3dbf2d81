import isEqual from 'fast-deep-equal'
import { request } from '@/api/client'
import { graphql } from '@/api/graphql'
import { inTurn } from '@/api/inTurn'
import { newestAnswer } from '@/api/newestAnswer'
import { sendOperation } from '@/api/sendOperation'
import { isSubjectBegun, rootNavigate } from '@/bridge/navigation'
import { ERROR_MESSAGE, everySubject, StateHelper, store } from '@/store'
import { withReadable } from './albums/tree'
import { timelinesClosedFromNow } from './subjects/lostSubjects'
import { subjects } from './subjects/subjects'

const getPermissionsForUserV2 = graphql(`
  query getPermissionsForUserV2 {
    getPermissionsForUserV2
  }
`)

const keepNewest = newestAnswer()

export const permissions = {
  /** Asks whether the service still speaks with this version. A refusal holds until the app is started anew. */
  async getApiVersion() {
    const { apiVersion } = store.getState()
    const answer = await sendOperation(
      'query checkApiVersion($apiVersion: Float!) { checkApiVersion(apiVersion: $apiVersion) }',
      { apiVersion },
    ).catch(() => null)
    const isRefused = answer?.isOk && answer.errors?.[0]?.message.includes(ERROR_MESSAGE.API_VERSION_REFUSED)
    if (isRefused) StateHelper.setIn(['apiVersion'], null)
  },

  /** Albums that were closed to the user leave the device with the right to see them. */
  async getPermissionsForUser() {
    const ask = async () => (await request(getPermissionsForUserV2)).getPermissionsForUserV2
    await keepNewest(ask, (fresh) => {
      const state = store.getState()
      if (!fresh || isEqual(fresh, state.permissions ?? {})) return
      StateHelper.setAll({ permissions: fresh, albumsData: withReadable(state.albumsData, fresh) })
    }).catch(() => {})
  },

  /** Learns what is shared with the user and what they may do there. Whoever has lost what they were at is led away. */
  refreshAccess: inTurn()(async () => {
    const { timelineId, groupsOfSubjectsId, groupsOfSubjects } = store.getState()
    const isClosed = timelinesClosedFromNow()
    await Promise.all([
      permissions.getPermissionsForUser(),
      subjects.getSubjectsPaginated(),
      subjects.getFollowingSubjectsPaginated(),
      (groupsOfSubjects?.length || everySubject().length > 1) && subjects.getTimelineGroupList(),
    ])
    const isLost = !groupsOfSubjectsId && isClosed(timelineId ?? '')
    if (isLost && store.getState().timelineId) rootNavigate(isSubjectBegun() ? 'AddBabyPet' : 'Timeline')
  }),
}
