/*
 * Shows a floating bar over the feed that can be pressed to bring in updates. It keeps no state:
 * the parent decides when it is mounted, and mounting and unmounting play the slides.
 */
import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { SlideIn300, SlideOut300 } from '@/components/animation/motion'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { DeviceMetrics, floatingShadow, textStyles, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

interface UpdatesToasterProps {
  /** A card at the top says what the Timeline shows. */
  isBelowFilter: boolean
  /**
   * Disables the press and fades the bar to 0.6, so a second press cannot start while the first is
   * being handled.
   */
  isBusy: boolean
  onPress: () => void
}

/** Says that the family has changed something. */
export function UpdatesToaster({ isBelowFilter, isBusy, onPress }: UpdatesToasterProps) {
  const { t } = useTranslation()
  return (
    <Animated.View entering={SlideIn300} exiting={SlideOut300} style={[styles.place, isBelowFilter && styles.below]}>
      <CustomPressable
        title={t('tapToViewUpdates')}
        disabled={isBusy}
        buttonStyle={[styles.box, isBusy && styles.busy]}
        titleStyle={styles.text}
        onPress={onPress}
      />
    </Animated.View>
  )
}

/**
 * The later style wins, so with a filter card the top moves from 10 to 92. A window 390 wide gives
 * a bar of 370, which leaves 10 on either side.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', top: 10, alignSelf: 'center' },
  below: { top: 92 },
  box: {
    width: DeviceMetrics.window.width - 20,
    padding: 10,
    borderRadius: 15,
    backgroundColor: white,
    boxShadow: floatingShadow,
  },
  busy: { opacity: 0.6 },
  text: { ...textStyles.semiBold13 },
})
