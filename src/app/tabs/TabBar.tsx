/*
 * Draws the bar and turns a press into navigation. For each route in the navigator's state it
 * looks up the entry in tabs that gives title, icon and badge, so the order on the screen is that
 * of the routes. The store decides whether the bar shows, which tabs have news and whether the
 * confetti is mounted.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs'
import { CommonActions } from '@react-navigation/native'
import type { RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { SmallConfettiAnimation } from '@/assets/animations/celebration/smallConfetti'
import { FadeIn300, FadeOut300 } from '@/components/animation/motion'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { accentDefault, BADGE_ALBUM_TAB_DELAY, DeviceMetrics, white } from '@/components/tokens'
import { Badge } from '@/components/widgets/Badge'
import { useTranslation } from '@/localization/translate'
import { type AnimationHandle, AnimationView } from '@/platform/views/AnimationView'
import { isInFirstRun, useCustomSelector } from '@/store'
import { tabs } from './tabs'

interface TabBarProps extends BottomTabBarProps {
  /**
   * Made by useFirstRunCelebration and filled here. It is null while the confetti is not mounted,
   * so whoever plays it must allow for that.
   */
  celebration: RefObject<AnimationHandle | null>
}

export function TabBar({ state, navigation, insets, celebration }: TabBarProps) {
  const { t } = useTranslation()
  const isHidden = useCustomSelector(
    (root) => root.brisvaleChangeOrderMode || !!root.groupsOfSubjectsId || root.isWithoutTimeline,
  )
  const mayCelebrate = useCustomSelector(isInFirstRun)
  // A string compares by value, so the bar renders again only when the set of badged tabs changes.
  // The includes below searches this text, for instance 'BrisvaleTab,StudioTab', which works as
  // long as no tab's name is part of another's.
  const badged = useCustomSelector((root) =>
    tabs
      .filter(({ isBadged }) => isBadged?.(root))
      .map(({ name }) => name)
      .join(),
  )
  // Stands after the hooks, because React needs the same hooks to run in each render, whether the
  // bar is hidden or not.
  if (isHidden) return null

  return (
    <Animated.View
      entering={FadeIn300}
      exiting={FadeOut300}
      role="tablist"
      style={[styles.bar, { marginBottom: insets.bottom }]}
    >
      {state.routes.map((route, i) => {
        const tab = tabs.find(({ name }) => name === route.name)
        // A route without an entry in the table gets no button.
        if (!tab) return null
        const isActive = state.index === i
        const title = t(tab.title)
        // For example 'StudioTabNews': the id of the badge, to which aria-describedby points.
        // Without news it is undefined, and the badge and the spoken hint are left out.
        const news = badged.includes(tab.name) ? `${tab.name}News` : undefined

        const open = () => {
          // Sent before the check for the active tab, so that listeners also hear a press on the
          // tab already in view. One that prevents the default stops the change of tab.
          const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true })
          if (isActive || event.defaultPrevented) return
          // What somebody else opened the tab with is not asked for again.
          navigation.dispatch({ ...CommonActions.navigate(route.name), target: state.key })
        }

        return (
          <CustomPressable
            key={route.key}
            role="tab"
            aria-selected={isActive}
            aria-label={title}
            aria-describedby={news}
            accessibilityValue={news ? { text: t('new') } : undefined}
            pressedOpacity={0.5}
            buttonStyle={styles.tab}
            onPress={open}
          >
            <View>
              <tab.Icon active={isActive} />
              {news && (
                <Badge
                  id={news}
                  fadeInDelay={tab.name === 'BrisvaleTab' ? BADGE_ALBUM_TAB_DELAY : 0}
                  containerStyle={styles.badge}
                  dotStyle={styles.dot}
                />
              )}
              {mayCelebrate && tab.name === 'BrisvaleTab' && (
                <AnimationView
                  ref={celebration}
                  source={SmallConfettiAnimation}
                  autoPlay={false}
                  loop={false}
                  style={styles.confetti}
                />
              )}
            </View>
            <Text variant="semiBold10" numberOfLines={1} style={isActive && styles.activeTitle}>
              {title}
            </Text>
          </CustomPressable>
        )
      })}
    </Animated.View>
  )
}

/**
 * The bar's height is fixed, and the device's bottom inset is added to it as a margin above. The
 * confetti reaches 40 over its icon and takes no touches, so what it covers can still be pressed.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    height: DeviceMetrics.bottomNavHeight,
    paddingTop: 2,
    paddingBottom: 10,
    backgroundColor: white,
  },
  tab: { flex: 1, justifyContent: 'flex-end' },
  badge: { position: 'absolute', top: 0, right: 1, width: 12, height: 12 },
  dot: { width: 9, height: 9 },
  confetti: { position: 'absolute', top: -40, alignSelf: 'center', width: 100, height: 100, pointerEvents: 'none' },
  activeTitle: { color: accentDefault },
})
