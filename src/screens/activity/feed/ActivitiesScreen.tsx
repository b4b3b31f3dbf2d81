/*
 * Shows the activity of the current Timeline as a list under a header, with a filter sheet on top.
 * The entries, the loading state and the list's handlers come from useActivityData, while names
 * and avatars are looked up per entry through usePeople. Whether the filter sheet is open is kept
 * in the store, because the header opens it and this screen closes it.
 */
import { useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { unlessOffline } from '@/bridge/popUps'
import { useLatestPeople, usePeople } from '@/components/people/usePeople'
import { BottomSheet } from '@/components/sheets/BottomSheet'
import { bgDefault } from '@/components/tokens'
import { NewestFirstList } from '@/components/widgets/NewestFirstList'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { StateHelper, type TimelineActivity, useCustomSelector } from '@/store'
import { ActivityBottomSheetContent } from './ActivityFilterSheet'
import { ActivityItem } from './ActivityItem'
import { ActivityTimelineHeader } from './ActivityTimelineHeader'
import { useActivityData } from './useActivityData'

/**
 * Serves both ways out of the sheet, dismissal and applying, so the flag in the store can't stay
 * true after the sheet has gone.
 */
const closeFilter = () => StateHelper.setIn(['isFilterActivityOpen'], false)
const keyOf = ({ activityId }: TimelineActivity) => activityId

/** What the family did on the Timeline on screen. */
export function ActivitiesScreen() {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const { activityArr, isLoading, hasFailed, isFilterActivityOpen, handleItemPress, ...list } = useActivityData()
  const userId = useCustomSelector((state) => state.userId)
  const subjectName = useCustomSelector((state) => state.baby_name ?? '')
  const filter = useCustomSelector((state) => state.filterActivity)
  const personOf = usePeople()
  useLatestPeople()

  // Every value that the rows read from outside the item has to be in the dependencies, or names
  // would stay as they were when the function was made.
  const renderItem = useCallback(
    ({ item }: { item: TimelineActivity }) => {
      // What is known of the person now comes first, and the nickname and avatar sent with the
      // entry stand in where that is missing.
      const known = personOf(item.publisherId)
      const nickname = known.nickname ?? item.publisherNickname ?? ''
      return (
        <ActivityItem
          item={item}
          publisher={{ nickname, file_path: known.file_path ?? item.publisherAvatarUri }}
          publisherName={item.publisherId === userId ? t('ownCommentName') : nickname}
          subjectName={subjectName}
          onPress={handleItemPress}
        />
      )
    },
    [personOf, userId, subjectName, handleItemPress, t],
  )

  // Used as the list's message. A failure comes before the two texts for emptiness, so that a
  // failed request is not taken for a Timeline without activity.
  const message = hasFailed
    ? unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain'))
    : t(filter.length ? 'emptyFilterActivity' : 'emptyActivity')

  return (
    <View style={styles.screen}>
      <ActivityTimelineHeader />
      {isLoading ? (
        <Preloader showPreloader isConfined />
      ) : (
        <NewestFirstList
          key={filter.join()} // another choice begins at its top
          data={activityArr}
          renderItem={renderItem}
          keyExtractor={keyOf}
          refreshing={list.refreshing}
          onRefresh={list.handleRefresh}
          onEndReached={list.handleOnEndReached}
          onEndReachedThreshold={0.5}
          contentContainerStyle={{ paddingBottom: bottom }}
          message={message}
        />
      )}
      <BottomSheet isShown={isFilterActivityOpen} label={t('FilterTimelineBy')} onDismiss={closeFilter}>
        <ActivityBottomSheetContent onApply={closeFilter} />
      </BottomSheet>
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: bgDefault } })
