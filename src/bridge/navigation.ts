import { CommonActions, createNavigationContainerRef } from '@react-navigation/native'
import type { RootParams, RouteName, RouteParams, TabParams } from './routes'

export const navigationRef = createNavigationContainerRef()

type Params<N extends RouteName> =
  undefined extends RouteParams<N> ? [params?: RouteParams<N>] : [params: RouteParams<N>]

/**
 * Opens a screen from code that has none, as `navigation.navigate` does in components: any name leads to its screen from
 * anywhere, and one that is open comes back. A call before the first screen is there is dropped.
 */
export function rootNavigate<N extends RouteName>(name: N, ...[params]: Params<N>) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(name, params))
}

const keyOfScreen = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined)

/**
 * Remembers the screen that somebody is on. What it gives tells after a wait whether they are still there: what would
 * come up by itself then is for nobody who has left.
 */
export function rememberScreen() {
  const key = keyOfScreen()
  return () => keyOfScreen() === key
}

const openScreens = () => (navigationRef.isReady() ? navigationRef.getRootState()?.routes : undefined) ?? []

/**
 * Remembers which screens are open. What it gives tells after a wait whether nobody has opened another one: then what was
 * asked for may still come. Some may have closed by themselves, as those of one child do when another is shown.
 */
export function rememberOpenScreens() {
  const before = new Set(openScreens().map(({ key }) => key))
  return () => openScreens().every(({ key }) => before.has(key))
}

/** Whether the screen on top was opened for something, such as an album: then its parameters name it. */
export function isScreenAbout(id: string) {
  const names = (params: unknown): boolean =>
    params === id || (typeof params === 'object' && !!params && Object.values(params).some(names))
  return names(openScreens().at(-1)?.params)
}

/** Whether somebody is describing a new child or pet. What becomes of the Timelines of others doesn't take that away. */
export const isSubjectBegun = () =>
  openScreens().some(({ name, params }) => name === 'AddBabyPet' && (params as RootParams['AddBabyPet'])?.isBegun)

/** Resolves once there is a screen to leave: links and notifications can start the app. */
export const navigationIsReady = () =>
  new Promise<void>((resolve) => {
    if (navigationRef.isReady()) return resolve()
    const stop = navigationRef.addListener('ready', () => {
      stop()
      resolve()
    })
  })

/** Makes a screen the only one: no way leads back behind it. */
export function rootReset<N extends keyof RootParams>(name: N, params?: RootParams[N]) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] }))
}

/** Resolves once a screen can be opened that comes with signing in or out, or a tab that comes with its subject. */
export const screenIsThere = (name: keyof RootParams | keyof TabParams) =>
  new Promise<void>((resolve) => {
    const isThere = () => {
      const root = navigationRef.isReady() ? navigationRef.getRootState() : undefined
      if (!root) return true
      const tabs = root.routes.find((route) => route.name === 'Root')?.state?.routeNames
      return root.routeNames.includes(name) || !!tabs?.includes(name)
    }
    if (isThere()) return resolve()
    const stop = navigationRef.addListener('state', () => {
      if (!isThere()) return
      stop()
      setTimeout(resolve) // what follows is a task of its own: a slow phone has just drawn the new screens
    })
  })
