import { StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { CrossButton } from '../buttons/CrossButton'
import { CustomPressable } from '../buttons/CustomPressable'
import { black10, ELEMENTS_DIMENSIONS, HIT_SLOP, white35 } from '../tokens'

interface SheetHandleProps {
  /** A small round cross at the right, in the place of the bar. */
  renderCrossButton?: boolean
  /** What a screen reader calls it where it does not close the sheet. */
  label?: string
  onPress: () => void
}

/** The strip at the top of a sheet. A tap on its bar or cross closes the sheet, or moves one that can rest at several heights. */
export function SheetHandle({ renderCrossButton = false, label, onPress }: SheetHandleProps) {
  const { t } = useTranslation()
  if (renderCrossButton) {
    return (
      <View style={styles.crossStrip}>
        <CrossButton fill={white35} hitSlop={belowEdge} onPress={onPress} />
      </View>
    )
  }
  return (
    <View style={styles.strip}>
      <CustomPressable aria-label={label ?? t('achievementCloseButtonLabel')} hitSlop={belowEdge} onPress={onPress}>
        <View style={styles.bar} />
      </CustomPressable>
    </View>
  )
}

const belowEdge = { ...HIT_SLOP.big, top: 0 }

const styles = StyleSheet.create({
  strip: { height: 30, alignItems: 'center', paddingTop: 5 },
  crossStrip: { height: 48, alignItems: 'flex-end', paddingTop: 20, paddingRight: 15 },
  bar: {
    width: ELEMENTS_DIMENSIONS.indicatorWidth,
    height: ELEMENTS_DIMENSIONS.indicatorHeight,
    borderRadius: 3,
    backgroundColor: black10,
  },
})
