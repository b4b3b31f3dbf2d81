import type { NavigationAction, Router, StackNavigationState } from '@react-navigation/native'
import { type RootParams, tabOf } from '@/bridge/routes'

type Route = StackNavigationState<RootParams>['routes'][number]
interface Destination {
  name: string
  params?: object
  merge?: boolean
  pop?: boolean
}

const isNavigation = (action: NavigationAction): action is { type: 'NAVIGATE'; payload: Destination } =>
  action.type === 'NAVIGATE'

/**
 * Lets a name lead to its screen from anywhere. What a screen can't reach by itself comes to the root stack: here a tab
 * or its inner screen is opened inside `Root`, and a screen that is open comes back instead of a second copy.
 *
 * A screen that saves something can be left meanwhile, or covered by what a notification has opened. When it leads away
 * at last, it alone goes, if it is still there: whoever reads the news, or writes elsewhere, stays. One that leads back to
 * the tabs leads no further than to what somebody was in the middle of when they followed the news.
 */
export const reachEveryScreen = <Action extends NavigationAction>(
  router: Router<StackNavigationState<RootParams>, Action>,
): Partial<typeof router> => {
  /** Those of this stack. An action can also come from an inner screen of a tab, which the stack knows nothing of. */
  const ownKeys = new Set<string>()

  return {
    getStateForAction(state, action, options) {
      for (const { key } of state.routes) ownKeys.add(key)
      const from = state.routes.findIndex(({ key }) => key === action.source)
      if (from < 0 && ownKeys.has(action.source ?? '')) return state

      const payload = isNavigation(action) ? fromTheRoot(action.payload) : action.payload
      const isCovered = from >= 0 && from < state.index
      // With the stack as its target, an action is about the screen that it comes from, and else about the one on top.
      const target = isCovered && aboutItself.includes(action.type) ? state.key : action.target
      const next = router.getStateForAction(state, { ...action, payload, target }, options)

      const reached = state.routes.findIndex(({ key }) => key === next?.routes.at(-1)?.key)
      const leadsBack = reached >= 0 && reached < from
      if (!leadsBack) return next
      const withRoutes = (routes: Route[]) => ({ ...state, routes, index: routes.length - 1 })
      if (isCovered) return withRoutes(state.routes.filter((_, at) => at !== from))
      const isAbout = ({ name, params }: Route) => options.routeGetIdList[name]?.({ params }) !== undefined
      const begun = reached === 0 ? state.routes.slice(0, from).findLastIndex(isAbout) : -1
      return begun < 0 ? next : withRoutes(state.routes.slice(0, begun + 1))
    },
  }
}

const aboutItself = ['GO_BACK', 'POP', 'REPLACE']

const isInner = (name: string): name is keyof typeof tabOf => name in tabOf
const isTab = (name: string) => Object.values<string>(tabOf).includes(name)

function fromTheRoot(destination: Destination): Destination {
  const { name, params, merge } = destination
  if (isInner(name)) return inRoot({ screen: tabOf[name], params: { screen: name, params, merge } })
  if (isTab(name)) return inRoot({ screen: name, params })
  return { ...destination, pop: destination.pop ?? true }
}

/** Merged, because `Root` has a parameter of its own. */
const inRoot = (params: object): Destination => ({ name: 'Root', params, merge: true, pop: true })
