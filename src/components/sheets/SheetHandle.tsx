import { Pressable, StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { black10, ELEMENTS_DIMENSIONS } from '../tokens'

/** The bar at the top of a sheet. A tap closes the sheet, as a pull does. */
export function SheetHandle({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation()
  return (
    <View style={styles.strip}>
      <Pressable
        role="button"
        aria-label={t('achievementCloseButtonLabel')}
        hitSlop={20}
        style={styles.area}
        onPress={onPress}
      >
        <View style={styles.bar} />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  strip: { height: 30, alignItems: 'center' },
  area: { height: 30, width: 75, alignItems: 'center', paddingTop: 5 },
  bar: {
    width: ELEMENTS_DIMENSIONS.indicatorWidth,
    height: ELEMENTS_DIMENSIONS.indicatorHeight,
    borderRadius: 3,
    backgroundColor: black10,
  },
})
