import type { NavigationProp } from '@react-navigation/native'
import type { TabParams } from '@/bridge/routes'

/** The tabs in the bar beneath the Timeline, from the left. */
export const shownTabs = (navigation: Pick<NavigationProp<ReactNavigation.RootParamList>, 'getParent'>) =>
  (navigation.getParent()?.getState()?.routeNames ?? []) as (keyof TabParams)[]
