import * as Linking from 'expo-linking'

/** The part of a link that names a place in the app. */
const pathOf = (url: string | null) => {
  if (!url) return undefined
  const { hostname, path } = Linking.parse(url)
  // With the app's own scheme, the first step of the path stands where a web address has its host.
  return url.startsWith('http') ? (path ?? undefined) : [hostname, path].filter(Boolean).join('/')
}

/** Links that open the app, given as their paths: "invite/…", "emailforgotpassword/…". */
export const links = {
  initial: async () => pathOf(await Linking.getInitialURL()),
  listen(listener: (path?: string) => void) {
    const subscription = Linking.addEventListener('url', ({ url }) => listener(pathOf(url)))
    return () => subscription.remove()
  },
}
