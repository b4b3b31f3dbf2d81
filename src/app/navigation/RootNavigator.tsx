import { useDeferredValue, useEffect, useState } from 'react'
import { type RootParams, routeIds } from '@/bridge/routes'
import { IsComingIn } from '@/components/loading/afterOpening'
import { loadAhead } from '@/components/loading/later'
import { useWhenever } from '@/components/useWhenever'
import { appUpdates } from '@/platform/app/appUpdates'
import { createStackNavigator } from '@/platform/views/stack'
import { everySubject, useCustomSelector, WorkflowRunner } from '@/store'
import { loadRecommendations } from '@/workflows/discover/productRecommendations'
import { reachEveryScreen } from './everyScreen'
import { useLinks } from './links'
import { commonRoutes, type RouteEntry, signedInRoutes, signedOutRoutes } from './screens'

const Stack = createStackNavigator<RootParams>()
/** Each takes the parameters of its own route. */
const getIds: Partial<Record<keyof RootParams, (route: { params: any }) => string | undefined>> = routeIds

/** Every screen of the app. Signing in or out swaps the routes that belong to one state only. */
export function RootNavigator() {
  const isSignedIn = useCustomSelector((state) => state.authorized)
  // The tabs are drawn between the frames: all at once, they would hold up a slow phone for a second.
  const authorized = useDeferredValue(isSignedIn) && isSignedIn
  useStartUpLoads()
  useLoadAhead()
  useLinks()

  // Whoever signs out leaves every screen, whatever an open editor asks: each sign-out makes them new ones.
  const [session, setSession] = useState({ authorized, signOuts: 0 })
  const [atStart] = useState(session)
  if (session.authorized !== authorized) setSession({ authorized, signOuts: session.signOuts + Number(!authorized) })

  const routes: RouteEntry[] = [...(authorized ? signedInRoutes : signedOutRoutes), ...commonRoutes]
  return (
    <IsComingIn value={session !== atStart}>
      <Stack.Navigator
        initialRouteName={authorized ? 'Root' : 'Welcome'}
        screenOptions={{ headerShown: false, gestureEnabled: false }}
        UNSTABLE_router={reachEveryScreen}
      >
        {routes.map(({ name, screen, options }) => (
          <Stack.Screen
            key={name}
            navigationKey={`${session.signOuts}`}
            name={name}
            component={screen}
            options={options}
            getId={getIds[name]}
          />
        ))}
      </Stack.Navigator>
    </IsComingIn>
  )
}

/** The first screen comes first. */
const settled = 1000

function useLoadAhead() {
  useEffect(() => {
    const timer = setTimeout(
      () =>
        loadAhead()
          .then(appUpdates.keepWhole)
          .catch(() => {}),
      settled,
    )
    return () => clearTimeout(timer)
  }, [])
}

/** What a signed-in user needs soon, whichever screen comes first. */
function useStartUpLoads() {
  const authorized = useCustomSelector((state) => state.authorized)
  const ownCount = useCustomSelector((state) => state.accountSubjects.length)

  useWhenever([authorized, ownCount], () => {
    if (!authorized) return
    WorkflowRunner.run(['albums', 'updateAlbumsData'])
    if (!everySubject().length) return
    WorkflowRunner.run(['tooltips', 'getAlertList'])
    WorkflowRunner.run(['tooltips', 'getInfoTips'])
    if (ownCount) loadRecommendations()
  })
}
