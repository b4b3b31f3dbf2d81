import { getActionFromState, getStateFromPath } from '@react-navigation/native'
import { useEffect } from 'react'
import { navigationIsReady, navigationRef } from '@/bridge/navigation'
import { links } from '@/platform/app/links'
import { CustomDeepLinksCampaigns } from '@/platform/services/attribution'
import { receiveDeepLink } from '@/screens/invitations'
import { store } from '@/store'

/** Where links lead. Signed-out visitors only get a new password. */
const linking = {
  screens: {
    Profile: 'emailconfirm/:token',
    ResetPassword: 'emailforgotpassword/:token',
  },
}
const notAuthLinking = { screens: { ResetPassword: 'emailforgotpassword/:token' } }

/** Links of invitations and recommendations, by their first step. They lead somewhere once their token is known. */
const campaigns: Record<string, string | undefined> = {
  invite: CustomDeepLinksCampaigns.INVITE,
  ref: CustomDeepLinksCampaigns.REF,
}

/** Opens the screen that a link from a mail or a message leads to, also when the link starts the app. */
export function useLinks() {
  useEffect(() => {
    links.initial().then(followLink)
    return links.listen(followLink)
  }, [])
}

export async function followLink(path?: string) {
  if (!path) return
  const [place = '', token] = path.split('/')
  const campaign = campaigns[place]
  if (campaign) return receiveDeepLink({ deepLinkStatus: 'FOUND', data: { campaign, deep_link_value: token } })
  await navigationIsReady()
  const { authorized } = store.getState()
  const config = authorized ? linking : notAuthLinking
  const state = getStateFromPath(path, config)
  const action = state && getActionFromState(state, config)
  if (action) navigationRef.dispatch(action)
}
