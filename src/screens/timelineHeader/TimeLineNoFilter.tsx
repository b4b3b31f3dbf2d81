/*
 * Shows one of three things in place of the posts of a filtered Timeline: the loading error, a
 * spinner, or a card that suggests resetting the filter. The caller decides which through state,
 * and nothing is fetched here.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { Text } from '@/components/Text'
import { alertDefault, white } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { NoPostsErrorState } from './NoPostsErrorState'

interface TimeLineNoFilterProps {
  /** `failed`: it is not known what the filter would let through. */
  state: 'searching' | 'found' | 'failed'
}

/** Stands where a filter lets nothing through. */
export function TimeLineNoFilter({ state }: TimeLineNoFilterProps) {
  const { t } = useTranslation()
  if (state === 'failed') return <NoPostsErrorState />
  if (state === 'searching') {
    return (
      <View style={styles.searching}>
        <Preloader showPreloader grayPreloader isConfined />
      </View>
    )
  }
  return (
    <Animated.View entering={late} style={styles.card}>
      <Text variant="extraBold16" style={styles.text}>
        {t('filterIsTurnedON')}
      </Text>
      <Text variant="medium14" style={styles.text}>
        {t('cantFindWhatYoureLookingFor')}
      </Text>
      <Text variant="medium14" style={styles.text}>
        {t('tryResettingYourFilter')}
      </Text>
    </Animated.View>
  )
}

/**
 * The card waits 500 ms and then fades in over 300, so it is fully visible after 800 ms, and one
 * that is replaced within the first half second is not seen at all.
 */
const late = FadeIn.delay(500).duration(300)

const styles = StyleSheet.create({
  searching: { height: 200 },
  card: { margin: 15, padding: 20, gap: 6, borderRadius: 15, backgroundColor: alertDefault },
  text: { color: white, textAlign: 'center' },
})
