/*
 * Frames a short explanation and a small picture with a coloured edge. The edge is a gradient that
 * fills the whole card, with a plain panel lying on it that leaves its rim uncovered. The four
 * `locations` need as many colours in `grdPremium`.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { Icon } from '@/components/icons/Icon'
import { Text } from '@/components/Text'
import { bgDefault, ELEMENTS_DIMENSIONS, grdPremium } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

/** Says what the name and the date are good for. */
export function AddBabyPetExplanationCard() {
  const { t } = useTranslation()
  return (
    <LinearGradient
      colors={grdPremium}
      locations={[0, 0.25, 0.65, 1]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={styles.edge}
    >
      <View style={styles.panel}>
        <Text variant="medium14" style={styles.text}>
          {t('AddBabyPetExplanationTooltip')}
        </Text>
        <Icon name="tooltip-panda" />
      </View>
    </LinearGradient>
  )
}

/**
 * The inner radius is the outer one less the padding, 10 - 3 = 7, which keeps the edge equally
 * thick round the corners.
 */
const styles = StyleSheet.create({
  edge: { width: ELEMENTS_DIMENSIONS.buttonAndInputWidth, marginTop: 23, padding: 3, borderRadius: 10 },
  panel: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 12,
    borderRadius: 7,
    backgroundColor: bgDefault,
  },
  text: { flex: 1, lineHeight: 20 },
})
