import { memo } from 'react'
import { type ColorValue, StyleSheet } from 'react-native'
import { Text } from '../Text'
import { btnDefault, ELEMENTS_DIMENSIONS, FONT_MONTSERRAT, transparent, txtIcnDefault } from '../tokens'
import { Preloader } from '../widgets/Preloader'
import { CustomPressable } from './CustomPressable'

interface SolidButtonProps {
  title?: string
  colorTitle?: ColorValue
  color?: ColorValue
  titleSize?: number
  titleFont?: string
  func?: () => void
  /** Stops presses and leaves the look to the caller. */
  disabled?: boolean
  width?: number
  height?: number
  customBorderRadius?: number
  /** Whether `loading` may put the hopping dots in the label's place. */
  shouldRenderLoadingAnimation?: boolean
  loading?: boolean
  borderColor?: ColorValue | null
  borderWidth?: number
  testID?: string
}

/** The app's standard button. */
export const SolidButton = memo(function SolidButton({
  title,
  colorTitle = txtIcnDefault,
  color = btnDefault,
  titleSize = 18,
  titleFont = FONT_MONTSERRAT.SEMI_BOLD,
  func,
  disabled,
  width,
  height,
  customBorderRadius = 30,
  shouldRenderLoadingAnimation = false,
  loading = false,
  borderColor = transparent,
  borderWidth = 4,
  testID,
}: SolidButtonProps) {
  return (
    <CustomPressable
      label={title}
      disabled={disabled}
      testID={testID}
      buttonStyle={{
        width: width || ELEMENTS_DIMENSIONS.buttonAndInputWidth,
        height: height || ELEMENTS_DIMENSIONS.buttonHeight,
        borderRadius: customBorderRadius,
        backgroundColor: color,
        ...(borderColor && { borderColor, borderWidth }),
      }}
      onPress={func}
    >
      {shouldRenderLoadingAnimation && loading ? (
        <Preloader showPreloader whitePreloader containerStyles={styles.loading} />
      ) : (
        <Text style={[styles.title, { color: colorTitle, fontSize: titleSize, fontFamily: titleFont }]}>{title}</Text>
      )}
    </CustomPressable>
  )
})

const styles = StyleSheet.create({
  title: { lineHeight: 22, textAlign: 'center', textAlignVertical: 'center' },
  loading: { width: '100%', height: '100%', backgroundColor: transparent },
})
