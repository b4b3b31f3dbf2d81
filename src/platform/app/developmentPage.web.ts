import type { onDevelopmentPage as onPhoneDevelopmentPage } from './developmentPage'

/** The app takes a link out of the address once it has followed it. */
const isAsked = location.pathname === '/components'

/** The address /components, where the server's control interface is open or the script is served as it is written. */
export const onDevelopmentPage: typeof onPhoneDevelopmentPage = async (open) => {
  if (!isAsked) return
  const answer = await fetch('/control/operations').catch(() => undefined)
  if (!__DEV__ && !answer?.headers.get('content-type')?.includes('json')) return
  history.replaceState(history.state, '', '/components')
  open()
}
