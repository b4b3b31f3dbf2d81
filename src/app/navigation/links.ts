import { getActionFromState, getStateFromPath } from '@react-navigation/native'
import { useEffect } from 'react'
import { navigationIsReady, navigationRef, rootNavigate, screenIsThere } from '@/bridge/navigation'
import { requestFailedPopUp } from '@/bridge/popUps'
import { links } from '@/platform/app/links'
import { CustomDeepLinksCampaigns } from '@/platform/services/attribution'
import { receiveDeepLink } from '@/screens/invitations'
import { ERROR_MESSAGE, WorkflowRunner } from '@/store'

const linking = { screens: { ResetPassword: 'emailforgotpassword/:token' } }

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
  if (place === 'emailconfirm' && token) return confirmAddress(token)
  const state = getStateFromPath(path, linking)
  const action = state && getActionFromState(state, linking)
  if (action) navigationRef.dispatch(action)
}

/** Waits until the address's owner is signed in here. Anybody else is told nothing of it. */
async function confirmAddress(token: string): Promise<void> {
  await screenIsThere('Root')
  const answer = await WorkflowRunner.run(['media', 'checkEmailVerificationToken'], { token })
  if (answer === undefined) return requestFailedPopUp()
  if (answer === ERROR_MESSAGE.NOT_YOUR_ADDRESS) {
    await screenIsThere('Welcome')
    return confirmAddress(token)
  }
  rootNavigate('Profile', { isLinkGood: answer })
}
