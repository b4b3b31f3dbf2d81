import { useRoute } from '@react-navigation/native'
import { type ComponentType, createContext, useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import type {
  AccountTabParams,
  BrisvaleTabParams,
  DiscoverTabParams,
  StudioTabParams,
  TabParams,
  TimelineTabParams,
} from '@/bridge/routes'
import { AccountIcon } from '@/components/icons/tabs/AccountIcon'
import { BrisvaleIcon } from '@/components/icons/tabs/BrisvaleIcon'
import { DiscoverIcon } from '@/components/icons/tabs/DiscoverIcon'
import { StudioIcon } from '@/components/icons/tabs/StudioIcon'
import { TimeLineIcon } from '@/components/icons/tabs/TimeLineIcon'
import type { TextKey } from '@/localization/translate'
import { isInIsrael } from '@/platform/device/region'
import { coveredScreen } from '@/platform/views/coveredScreen'
import { outOfView } from '@/platform/views/pagedRow'
import { createStackNavigator } from '@/platform/views/stack'
import type { RootState } from '@/store'
import { laterScreen } from '../navigation/laterScreen'

interface Tab {
  name: keyof TabParams
  title: TextKey
  Icon: ComponentType<{ active?: boolean }>
  screen: ComponentType
  /** A tab that is not present has no button and cannot be navigated to. */
  isPresent?: (state: RootState) => boolean
  isBadged?: (state: RootState) => boolean
}

type Inner = TimelineTabParams & BrisvaleTabParams & StudioTabParams & DiscoverTabParams & AccountTabParams

/** The key of the tab in view. `useNavigationState` would miss it when another tab leaves the bar while it is in view. */
export const ChosenTab = createContext<string | undefined>(undefined)

/** Whether this tab is the one in view. A screen that opens above the tabs changes nothing. */
const useIsChosen = () => useContext(ChosenTab) === useRoute().key

/** A tab is a stack of its own with one screen in it. */
function stackOf(name: keyof Inner, screen: ComponentType<any>) {
  const Stack = createStackNavigator<Inner>()
  return function TabStack() {
    const isChosen = useIsChosen()
    return (
      <View style={[styles.tab, !isChosen && coveredScreen]} {...outOfView(!isChosen)}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name={name} component={screen} />
        </Stack.Navigator>
      </View>
    )
  }
}

/** Leaves the tree when another tab is chosen, and starts anew. */
const onlyWhileChosen = (Stack: ComponentType) =>
  function ChosenStack() {
    return useIsChosen() && <Stack />
  }

export const TimelineNavigator = stackOf(
  'Timeline',
  laterScreen(() => import('@/screens/timeline'), 'TimelineScreen'),
)
export const AlbumsNavigator = onlyWhileChosen(
  stackOf(
    'Albums',
    laterScreen(() => import('@/screens/albums/AlbumsScreen'), 'AlbumsScreen'),
  ),
)
export const StudioNavigator = stackOf(
  'Studio',
  laterScreen(() => import('@/screens/studio/StudioScreen'), 'StudioScreen'),
)
export const DiscoverNavigator = stackOf(
  'Discover',
  laterScreen(() => import('@/screens/discover/DiscoverScreen'), 'DiscoverScreen'),
)
export const AccountNavigator = stackOf(
  'Account',
  laterScreen(() => import('@/screens/account/home/AccountScreen'), 'AccountScreen'),
)

const ownsSubjects = (state: RootState) => state.accountSubjects.length > 0

export const tabs: Tab[] = [
  {
    name: 'TimelineTab',
    title: 'Timeline',
    Icon: TimeLineIcon,
    screen: TimelineNavigator,
  },
  {
    name: 'BrisvaleTab',
    title: 'albumsTabBar',
    Icon: BrisvaleIcon,
    screen: AlbumsNavigator,
    // Rights that are not known yet hide nothing.
    isPresent: ({ permissions, timelineId }) => permissions?.[timelineId ?? '']?.includes('read_album') ?? true,
    isBadged: (state) => state.isAlbumsTabBadged,
  },
  {
    name: 'StudioTab',
    title: 'Studio',
    Icon: StudioIcon,
    screen: StudioNavigator,
    isPresent: ({ followingAccountSubjects, accountSubjectsId }) =>
      !followingAccountSubjects.some(({ uid }) => uid === accountSubjectsId),
    isBadged: (state) => (state.studioBadge ?? 0) > 0,
  },
  {
    name: 'DiscoverTab',
    title: 'discover',
    Icon: DiscoverIcon,
    screen: DiscoverNavigator,
    // Where nothing shows what was recommended, nothing could clear its dot.
    isBadged: (state) =>
      state.isDiscoverTabBadged ||
      (ownsSubjects(state) && !!state.recommendedAdsProducts?.some(({ isSeen }) => !isSeen) && isInIsrael()),
  },
  {
    name: 'AccountTab',
    title: 'Account',
    Icon: AccountIcon,
    screen: AccountNavigator,
    isBadged: (state) => state.accountActivityBadge && ownsSubjects(state),
  },
]

const styles = StyleSheet.create({
  tab: { flex: 1 },
})
