import { StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { CustomPressable } from '../buttons/CustomPressable'
import { ThinCross } from '../icons/ThinCross'
import { black10, ELEMENTS_DIMENSIONS, HIT_SLOP, white35 } from '../tokens'

interface SheetHandleProps {
  /** A small round cross at the right, in the place of the bar. */
  renderCrossButton?: boolean
  onPress: () => void
}

/** The strip at the top of a sheet. A tap on its bar or cross closes the sheet. */
export function SheetHandle({ renderCrossButton = false, onPress }: SheetHandleProps) {
  const { t } = useTranslation()
  return (
    <View style={[styles.strip, renderCrossButton && styles.crossStrip]}>
      <CustomPressable
        label={t('achievementCloseButtonLabel')}
        hitSlop={{ ...HIT_SLOP.big, top: 0 }}
        buttonStyle={renderCrossButton && styles.cross}
        onPress={onPress}
      >
        {renderCrossButton ? <ThinCross small /> : <View style={styles.bar} />}
      </CustomPressable>
    </View>
  )
}

const styles = StyleSheet.create({
  strip: { height: 30, alignItems: 'center', paddingTop: 5 },
  crossStrip: { height: 48, alignItems: 'flex-end', paddingTop: 20, paddingRight: 15 },
  cross: { width: 28, height: 28, borderRadius: 14, backgroundColor: white35 },
  bar: {
    width: ELEMENTS_DIMENSIONS.indicatorWidth,
    height: ELEMENTS_DIMENSIONS.indicatorHeight,
    borderRadius: 3,
    backgroundColor: black10,
  },
})
