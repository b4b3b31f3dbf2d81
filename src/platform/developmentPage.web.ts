import type { onDevelopmentPage as onPhoneDevelopmentPage } from './developmentPage'

/** The address /components, where the server's control interface is open or the script is served as it is written. */
export const onDevelopmentPage: typeof onPhoneDevelopmentPage = async (open) => {
  if (location.pathname !== '/components') return
  const answer = await fetch('/control/operations').catch(() => undefined)
  if (__DEV__ || answer?.headers.get('content-type')?.includes('json')) open()
}
