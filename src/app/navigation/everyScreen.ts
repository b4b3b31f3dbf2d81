import type { NavigationAction, Router, StackNavigationState } from '@react-navigation/native'
import { type RootParams, tabOf } from '@/bridge/routes'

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
 * A notification can cover a screen that is saving something. When that is done, the screen leads back to where it came
 * from: then only it goes, and whoever reads the news, or writes there, stays.
 */
export const reachEveryScreen = <Action extends NavigationAction>(
  router: Router<StackNavigationState<RootParams>, Action>,
): Partial<typeof router> => ({
  getStateForAction(state, action, options) {
    const payload = isNavigation(action) ? fromTheRoot(action.payload) : action.payload
    const from = state.routes.findIndex(({ key }) => key === action.source)
    const isCovered = from > 0 && from < state.index
    if (isCovered && leadsBack(action.type, payload, state.routes.slice(0, from))) {
      const routes = state.routes.filter((_, at) => at !== from)
      return { ...state, routes, index: routes.length - 1 }
    }
    return router.getStateForAction(state, { ...action, payload }, options)
  },
})

const leadsBack = (type: string, destination: object | undefined, before: readonly { name: string }[]) =>
  type === 'POP_TO_TOP' ||
  (type === 'NAVIGATE' &&
    !!destination &&
    'name' in destination &&
    before.some(({ name }) => name === destination.name))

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
