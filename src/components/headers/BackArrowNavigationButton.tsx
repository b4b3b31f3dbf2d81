import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { CustomPressable } from '../buttons/CustomPressable'
import { ThinArrow } from '../icons/ThinArrow'
import { ThinCross } from '../icons/ThinCross'
import { bgDefault, DeviceMetrics, ELEMENTS_DIMENSIONS, HIT_SLOP } from '../tokens'

interface BackArrowNavigationButtonProps {
  onPress?: () => void
  /** Invisible, but keeps its place. */
  disabled?: boolean
  renderCross?: boolean
  backgroundColor?: ColorValue
  iconColor?: ColorValue
  testId?: string
  styles?: StyleProp<ViewStyle>
}

/** The round button that leads back out of a screen. */
export function BackArrowNavigationButton({
  onPress,
  disabled = false,
  renderCross = false,
  backgroundColor = bgDefault,
  iconColor,
  testId,
  styles: placement,
}: BackArrowNavigationButtonProps) {
  const { t } = useTranslation()
  const Sign = renderCross ? ThinCross : ThinArrow

  return (
    <View style={[styles.block, disabled && styles.hidden, placement]} aria-hidden={disabled}>
      <CustomPressable
        aria-label={renderCross ? t('achievementCloseButtonLabel') : t('GoBack')}
        disabled={disabled}
        hitSlop={HIT_SLOP.middle}
        testID={testId}
        buttonStyle={[styles.button, { backgroundColor }]}
        onPress={onPress}
      >
        <Sign fill={iconColor} />
      </CustomPressable>
    </View>
  )
}

const size = ELEMENTS_DIMENSIONS.backNavigationButton

const styles = StyleSheet.create({
  block: {
    alignSelf: 'flex-start',
    marginLeft: 15,
    // Beneath a status bar of any height the circle is as far from the top of the screen.
    marginTop: 80 - DeviceMetrics.insets.top - 40,
    paddingTop: 20,
    paddingRight: 20,
  },
  hidden: { opacity: 0 },
  button: { width: size, height: size, borderRadius: size / 2 },
})
