/*
 * Loads the hints and tips of the account into the store and reports to the server what became of
 * a hint. The loaders keep the former list when a request fails and tell the caller nothing of it,
 * whereas `handleAlert` gives whether the list in the store was updated.
 */
import { request } from '@/api/client'
import type { HandleAlertGraphqlV2 } from '@/api/generated/graphql'
import { graphql, withFragments } from '@/api/graphql'
import { StateHelper, store } from '@/store'

/**
 * Shared by query and mutation, so that the entry a mutation gives back can take the place of one
 * in the list as it is.
 */
const alertFields = graphql(`
  fragment AlertFields on AccountAlert {
    alert {
      uid
      name
      type
    }
    uid
    showAgain
    shownCounter
  }
`)

const getAlertListV2 = withFragments(
  graphql(`
    query getAlertListV2 {
      getAlertListV2 {
        ...AlertFields
      }
    }
  `),
  alertFields,
)

const handleAlertV2 = withFragments(
  graphql(`
    mutation handleAlertV2($inputData: HandleAlertGraphqlV2!) {
      handleAlertV2(inputData: $inputData) {
        ...AlertFields
      }
    }
  `),
  alertFields,
)

const getInfoTips = graphql(`
  query getInfoTips {
    getInfoTips {
      animation
      text
      thumbnail
      thumbnailBackgroundColor
      title
      uid
    }
  }
`)

/** Hints and tips of the account. */
export const tooltips = {
  async getAlertList() {
    try {
      StateHelper.setIn(['accountTips'], (await request(getAlertListV2)).getAlertListV2)
    } catch {}
  },

  async getInfoTips() {
    try {
      StateHelper.setIn(['infoTips'], (await request(getInfoTips)).getInfoTips)
    } catch {}
  },

  /** Tells that a hint was shown, or is not to come again. `alertId` is the hint's own id. */
  async handleAlert({ alertId, ...flags }: Omit<HandleAlertGraphqlV2, 'accountAlertUid'> & { alertId: string }) {
    try {
      const changed = (await request(handleAlertV2, { inputData: { ...flags, accountAlertUid: alertId } }))
        .handleAlertV2
      // Read after the answer, so that a list loaded in the meantime is the one updated.
      const { accountTips } = store.getState()
      // The server has the change by now; there is just no list here to put it in.
      if (!accountTips) return false
      const tips = accountTips.map((tip) => (tip.alert.uid === changed.alert.uid ? changed : tip))
      StateHelper.setIn(['accountTips'], tips)
      return true
    } catch {
      return false
    }
  },
}
