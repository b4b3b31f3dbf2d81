/*
 * Shows achievements in a FlashList, as full cards in one column or as badges in three. Once the
 * list has loaded, it may scroll to the index in the route's parameters. Everything else comes
 * from the parent: the items, the actions passed on to them, the refresh control and what an empty
 * list shows.
 */
import { type RouteProp, useRoute } from '@react-navigation/native'
import { FlashList, type FlashListRef } from '@shopify/flash-list'
import { type ReactElement, useEffect, useRef } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { RootParams } from '@/bridge/routes'
import { useStableCallback } from '@/components/useStableCallback'
import type { AccountAchievement } from '@/store'
import { AchievementCard } from './AchievementCard'
import { AchievementPreview } from './AchievementPreview'

interface AchievementsListProps {
  content: AccountAchievement[]
  claim: (achievement: AccountAchievement) => Promise<void>
  openAchievementBottomSheet: (achievement: AccountAchievement) => void
  /** Only the badges, side by side. */
  onlyImage?: boolean
  /**
   * A function and not an element, so each list that gets it creates a refresh control of its own.
   */
  refreshControl: () => ReactElement
  /** Stands where there are none. */
  message: ReactElement | null
}

const columns = 3
/**
 * Milliseconds between the loading of the list and the scroll.
 */
const untilScroll = 100

/** Achievements one below the other. It goes to the one for which the screen was opened. */
export function AchievementsList(props: AchievementsListProps) {
  const { content, claim, openAchievementBottomSheet, onlyImage = false, refreshControl, message } = props
  const { bottom } = useSafeAreaInsets()
  // The screen can be opened without parameters. The index is 0 then, and nothing scrolls.
  const { achievementIndex = 0 } = useRoute<RouteProp<RootParams, 'AchievementsScreen'>>().params ?? {}
  const list = useRef<FlashListRef<AccountAchievement>>(null)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  // Stops a scroll that is still waiting when the list goes away. The ref is read in the cleanup,
  // because the timer is set only later, by scroll.
  useEffect(() => () => clearTimeout(timer.current), [])

  const scroll = useStableCallback(() => {
    // The first item is in place already, and an index past the end has no item. With five items,
    // 1 to 4 scroll while 0 and 5 do not.
    if (achievementIndex <= 0 || achievementIndex >= content.length) return
    timer.current = setTimeout(
      () => list.current?.scrollToIndex({ index: achievementIndex, animated: true }),
      untilScroll,
    )
  })

  return (
    <FlashList
      ref={list}
      data={content}
      numColumns={onlyImage ? columns : 1}
      keyExtractor={({ uid }) => uid}
      renderItem={({ item }) =>
        onlyImage ? (
          <AchievementPreview achievement={item} openAchievementBottomSheet={openAchievementBottomSheet} />
        ) : (
          <AchievementCard
            key={item.uid} // a claim that is on its way stays with its own card
            achievement={item}
            claim={claim}
            openAchievementBottomSheet={openAchievementBottomSheet}
          />
        )
      }
      onLoad={scroll}
      refreshControl={refreshControl()}
      ListEmptyComponent={message}
      contentContainerStyle={{ paddingHorizontal: onlyImage ? 10 : 0, paddingTop: 10, paddingBottom: bottom + 20 }}
    />
  )
}
