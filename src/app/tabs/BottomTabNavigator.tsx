/*
 * Builds the tab navigator from the tabs table, without those whose isPresent refuses the current
 * state. The key of the chosen tab goes down through ChosenTab, by which the tab stacks know
 * whether they are in view. One celebration ref joins the hook that plays the confetti to the bar
 * that draws it.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { type RouteProp, useRoute } from '@react-navigation/native'
import { useEffect } from 'react'
import type { RootParams, TabParams } from '@/bridge/routes'
import { useSetParams } from '@/components/navigation/useSetParams'
import { type RootState, store, useCustomSelector } from '@/store'
import { loadAlbums } from '@/workflows/updates'
import { TabBar } from './TabBar'
import { ChosenTab, tabs } from './tabs'
import { useFirstRunCelebration } from './useFirstRunCelebration'

const Tab = createBottomTabNavigator<TabParams>()

/**
 * Joined into one string, such as 'TimelineTab,StudioTab', because a selector that returned a new
 * array would look changed after each store update. A tab without isPresent counts as present.
 */
const presentTabs = (state: RootState) =>
  tabs
    .filter(({ isPresent }) => isPresent?.(state) ?? true)
    .map(({ name }) => name)
    .join()

/** The signed-in shell: the tabs that the current subject's rights allow, and the bar beneath them. */
export function BottomTabNavigator() {
  const present = useCustomSelector(presentTabs).split(',')
  useAlbumLoad()
  const celebration = useFirstRunCelebration()

  return (
    <Tab.Navigator
      initialRouteName="TimelineTab"
      screenOptions={{ headerShown: false }}
      tabBar={(props) => <TabBar {...props} celebration={celebration} />}
      layout={({ state, children }) => (
        <ChosenTab.Provider value={state.routes[state.index]?.key}>{children}</ChosenTab.Provider>
      )}
    >
      {tabs
        .filter(({ name }) => present.includes(name))
        .map(({ name, screen }) => (
          <Tab.Screen key={name} name={name} component={screen} />
        ))}
    </Tab.Navigator>
  )
}

/** A sign-in that found no album tree on the device asks for the whole one. */
function useAlbumLoad() {
  const { params } = useRoute<RouteProp<RootParams, 'Root'>>()
  const setParams = useSetParams<'Root'>()
  const shouldFetchData = params?.shouldFetchData

  useEffect(() => {
    // Read straight from the store, so that the arrival of albums does not run the effect again.
    if (!shouldFetchData || store.getState().albumsData) return
    loadAlbums()
    // Clearing the parameter marks the request as taken up; the effect then runs once more and
    // stops at its first check.
    setParams({ shouldFetchData: undefined })
  }, [shouldFetchData, setParams])
}
