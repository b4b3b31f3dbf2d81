import { StyleSheet, View } from 'react-native'
import { rootNavigate } from '@/bridge/navigation'
import { type RootState, useCustomSelector } from '@/store'
import { AchievementCard } from './AchievementCard'
import { useAchievementSheet } from './useAchievementSheet'
import { useAcknowledgement } from './useAcknowledgement'

/** The achievement that is next, for the top of a list on another screen: one to claim, or else one to reach. */
export function useNextAchievement() {
  const next = useCustomSelector(nextAchievement)
  const { achievementSheet, ...actions } = useAchievementSheet()
  useAcknowledgement()

  return {
    achievementSheet,
    achievementCard: next && (
      <View style={styles.place}>
        <AchievementCard
          key={next.uid}
          {...actions}
          achievement={next}
          showAchievementText
          navigationHandler={() => rootNavigate('AchievementsScreen')}
        />
      </View>
    ),
  }
}

function nextAchievement({ achievements }: RootState) {
  const active = (achievements ?? []).filter(({ isClaimed }) => !isClaimed)
  return active.find(({ isDone }) => isDone) ?? active[0]
}

const styles = StyleSheet.create({ place: { marginBottom: 15 } })
