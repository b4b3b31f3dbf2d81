/*
 * Fills the space where products would be, either while they load or after loading failed. A
 * failure shows at once as a title, a subtitle and an arrow inside the first square. A wait draws
 * nothing until useIsLate reports it, then the same squares with a preloader. Two plain squares
 * follow below, side by side or one under the other depending on columns.
 */
import { StyleSheet, View } from 'react-native'
import { unlessOffline } from '@/bridge/popUps'
import { ArrowDown } from '@/components/icons/ArrowDown'
import { useIsLate } from '@/components/loading/useIsLate'
import { Text } from '@/components/Text'
import { btnDisabled, txtMute } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'

interface ProductsPlaceholderProps {
  /** They did not arrive; otherwise they are on their way. */
  hasFailed: boolean
  /** How many stand side by side below the first one. */
  columns: 1 | 2
}

/** The places of products that are not there. */
export function ProductsPlaceholder({ hasFailed, columns }: ProductsPlaceholderProps) {
  const { t } = useTranslation()
  // The flag passed in is true only during a wait, so a failure does not depend on lateness.
  const isLate = useIsLate(!hasFailed)
  if (!hasFailed && !isLate) return null
  return (
    <View style={styles.places}>
      <View style={[styles.place, styles.first]}>
        {hasFailed ? (
          <>
            <Text variant="bold16" style={styles.text}>
              {t('feedBackErrorTitle')}
            </Text>
            <Text variant="medium14" style={styles.text}>
              {unlessOffline(t('forYouTab.productRecommendationErrorSubtitle'))}
            </Text>
            <ArrowDown />
          </>
        ) : (
          <Preloader showPreloader isConfined grayPreloader />
        )}
      </View>
      <View style={styles.others}>
        <View style={[styles.place, columns === 2 && styles.half]} />
        <View style={[styles.place, columns === 2 && styles.half]} />
      </View>
    </View>
  )
}

/**
 * With two columns, half replaces the full width with flex: 1, so both squares share one row. With
 * one column each keeps 100% and wraps onto its own row.
 */
const styles = StyleSheet.create({
  places: { gap: 15 },
  others: { flexDirection: 'row', flexWrap: 'wrap', gap: 15 },
  place: { width: '100%', aspectRatio: 1, borderRadius: 15, backgroundColor: btnDisabled },
  half: { flex: 1, width: 'auto' },
  first: { alignItems: 'center', justifyContent: 'center', gap: 10, padding: 24 },
  text: { color: txtMute, textAlign: 'center' },
})
