import isEqual from 'fast-deep-equal'
import { request } from '@/api/client'
import { graphql } from '@/api/graphql'
import { sendOperation } from '@/api/sendOperation'
import { StateHelper, store } from '@/store'

const refusal = 'The api version is not supported. Please update the app.'

const getPermissionsForUserV2 = graphql(`
  query getPermissionsForUserV2 {
    getPermissionsForUserV2
  }
`)

export const permissions = {
  /** Asks whether the service still speaks with this version. A refusal holds until the app is started anew. */
  async getApiVersion() {
    const { apiVersion } = store.getState()
    const answer = await sendOperation(
      'query checkApiVersion($apiVersion: Float!) { checkApiVersion(apiVersion: $apiVersion) }',
      { apiVersion },
    ).catch(() => null)
    if (answer?.isOk && answer.errors?.[0]?.message.includes(refusal)) StateHelper.setIn(['apiVersion'], null)
  },

  async getPermissionsForUser() {
    const known = store.getState().permissions
    const answer = await request(getPermissionsForUserV2).catch(() => null)
    const fresh = answer?.getPermissionsForUserV2
    if (fresh && !isEqual(fresh, known ?? {})) StateHelper.setIn(['permissions'], fresh)
  },
}
