/*
 * Draws one cell of the badge grid, the badge above its name, and hands the achievement to the
 * parent when pressed, whether it is done or not. The colour depends on isDone and not on
 * isClaimed, so a badge is already in colour while its reward still waits.
 */
import { StyleSheet } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { white } from '@/components/tokens'
import type { AccountAchievement } from '@/store'
import { AchievementImage } from './AchievementImage'

interface AchievementPreviewProps {
  achievement: AccountAchievement
  openAchievementBottomSheet: (achievement: AccountAchievement) => void
}

/** A badge in the collection: in colour once it is earned. */
export const AchievementPreview = ({ achievement, openAchievementBottomSheet }: AchievementPreviewProps) => (
  <CustomPressable
    pressedOpacity={0.6}
    buttonStyle={styles.cell}
    onPress={() => openAchievementBottomSheet(achievement)}
  >
    <AchievementImage uri={achievement.thumbnail} colorCode={achievement.gradient} isGrayscale={!achievement.isDone} />
    <Text variant="semiBold12" numberOfLines={2} style={[styles.name, !achievement.isDone && styles.notDone]}>
      {achievement.name}
    </Text>
  </CustomPressable>
)

/**
 * The name is always 30 high, room for its two lines of 15, so cells with short and long names
 * line up.
 */
const styles = StyleSheet.create({
  cell: { flex: 1, margin: 5, paddingTop: 12, paddingBottom: 8, borderRadius: 10, backgroundColor: white },
  name: { width: '100%', height: 30, paddingHorizontal: 4, marginTop: 6, lineHeight: 15, textAlign: 'center' },
  notDone: { opacity: 0.3 },
})
