import { CommonActions, createNavigationContainerRef } from '@react-navigation/native'
import type { RouteName, RouteParams } from './routes'

export const navigationRef = createNavigationContainerRef()

type Params<N extends RouteName> =
  undefined extends RouteParams<N> ? [params?: RouteParams<N>] : [params: RouteParams<N>]

/** Opens a screen from code that has none. A call before the first screen is there is dropped. */
export function rootNavigate<N extends RouteName>(name: N, ...[params]: Params<N>) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(name, params))
}

/** Resolves once there is a screen to leave: links and notifications can start the app. */
export const navigationIsReady = () =>
  new Promise<void>((resolve) => {
    if (navigationRef.isReady()) return resolve()
    const stop = navigationRef.addListener('ready', () => {
      stop()
      resolve()
    })
  })
