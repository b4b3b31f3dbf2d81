/*
 * Draws a card that fades in when it is mounted and out when it is unmounted, and passes a press
 * on to the caller. It does not read the filter itself: whoever renders it decides when it appears
 * and what onPress opens.
 */
import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { FadeIn300, FadeOut300 } from '@/components/animation/motion'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

/** Says above the posts that a filter is on, and opens it. */
export function TimeLineWithFilter({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation()
  return (
    <Animated.View entering={FadeIn300} exiting={FadeOut300} style={styles.place}>
      <CustomPressable pressedOpacity={0.6} buttonStyle={styles.card} onPress={onPress}>
        <Text variant="bold14">{t('timelineListHeaderFilterIsOnTitle')}</Text>
        <Text variant="medium14" style={styles.line}>
          {t('timelineListHeaderFilterIsOnSubtitle')}
        </Text>
      </CustomPressable>
    </Animated.View>
  )
}

/**
 * The padding belongs to the animated wrapper, so the space around the card comes and goes with
 * it.
 */
const styles = StyleSheet.create({
  place: { padding: 10 },
  card: { gap: 4, paddingVertical: 14, paddingHorizontal: 15, borderRadius: 15, backgroundColor: white },
  line: { textAlign: 'center' },
})
