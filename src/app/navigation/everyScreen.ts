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
 */
export const reachEveryScreen = <Action extends NavigationAction>(
  router: Router<StackNavigationState<RootParams>, Action>,
): Partial<typeof router> => ({
  getStateForAction(state, action, options) {
    const payload = isNavigation(action) ? fromTheRoot(action.payload) : action.payload
    return router.getStateForAction(state, { ...action, payload }, options)
  },
})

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
