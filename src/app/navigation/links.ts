import { getActionFromState, getStateFromPath } from '@react-navigation/native'
import { useEffect } from 'react'
import { navigationIsReady, navigationRef } from '@/bridge/navigation'
import { links } from '@/platform/app/links'
import { keepInvitation } from '@/screens/onboarding/session/invitation'
import { store } from '@/store'

/** Where links lead. Signed-out visitors only get a new password. */
const linking = {
  screens: {
    Root: { screens: { TimelineTab: { screens: { Timeline: 'invite/:token' } } } },
    Profile: 'emailconfirm/:token',
    ResetPassword: 'emailforgotpassword/:token',
  },
}
const notAuthLinking = { screens: { ResetPassword: 'emailforgotpassword/:token' } }

/** Opens the screen that a link from a mail or a message leads to, also when the link starts the app. */
export function useLinks() {
  useEffect(() => {
    links.initial().then(followLink)
    return links.listen(followLink)
  }, [])
}

export async function followLink(path?: string) {
  if (!path) return
  const { authorized } = store.getState()
  const [place, token] = path.split('/')
  if (!authorized && place === 'invite' && token) return keepInvitation(token)
  await navigationIsReady()
  const config = authorized ? linking : notAuthLinking
  const state = getStateFromPath(path, config as never)
  const action = state && getActionFromState(state, config as never)
  if (action) navigationRef.dispatch(action)
}
