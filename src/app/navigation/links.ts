import { getActionFromState, getStateFromPath } from '@react-navigation/native'
import { useEffect } from 'react'
import { navigationIsReady, navigationRef } from '@/bridge/navigation'
import { links } from '@/platform/app/links'
import { store } from '@/store'

/** Where links lead. Signed-out visitors only get a new password; everything else waits for the sign-in. */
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
    links.initial().then(open)
    return links.listen(open)
  }, [])
}

async function open(path?: string) {
  if (!path) return
  await navigationIsReady()
  const config = store.getState().authorized ? linking : notAuthLinking
  const state = getStateFromPath(path, config as never)
  const action = state && getActionFromState(state, config as never)
  if (action) navigationRef.dispatch(action)
}
