import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import type { TabParams } from '@/bridge/routes'
import { type RootState, useCustomSelector } from '@/store'
import { TabBar } from './TabBar'
import { tabs } from './tabs'
import { useFirstRunCelebration } from './useFirstRunCelebration'

const Tab = createBottomTabNavigator<TabParams>()

const presentTabs = (state: RootState) =>
  tabs
    .filter(({ isPresent }) => isPresent?.(state) ?? true)
    .map(({ name }) => name)
    .join()

/** The signed-in shell: the tabs that the current subject's rights allow, and the bar beneath them. */
export function BottomTabNavigator() {
  const present = useCustomSelector(presentTabs).split(',')
  const celebration = useFirstRunCelebration()

  return (
    <Tab.Navigator
      initialRouteName="TimelineTab"
      screenOptions={{ headerShown: false }}
      tabBar={(props) => <TabBar {...props} celebration={celebration} />}
    >
      {tabs
        .filter(({ name }) => present.includes(name))
        .map(({ name, screen }) => (
          <Tab.Screen key={name} name={name} component={screen} />
        ))}
    </Tab.Navigator>
  )
}
