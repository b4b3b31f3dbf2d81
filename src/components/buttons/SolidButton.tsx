/*
 * Draws a filled button on top of `CustomPressable`, with a title or, while loading, a preloader
 * in it. `isReady` only picks the default colours, and `disabled` goes to the pressable
 * separately, so a grey button can still answer a press. It is memoised by shallow comparison, so
 * a `func` made anew on each render makes it render again too.
 */
import { type ComponentProps, memo } from 'react'
import { type ColorValue, StyleSheet } from 'react-native'
import { Text } from '../Text'
import {
  btnDefault,
  btnDisabled,
  ELEMENTS_DIMENSIONS,
  FONT_MONTSERRAT,
  transparent,
  txtDisabled,
  txtIcnDefault,
} from '../tokens'
import { Preloader } from '../widgets/Preloader'
import { CustomPressable } from './CustomPressable'

interface SolidButtonProps
  extends Pick<ComponentProps<typeof CustomPressable>, 'disabled' | 'role' | 'aria-checked' | 'testID'> {
  /**
   * Also serves as the label for screen readers, so the button keeps its name while the dots are
   * shown.
   */
  title?: string
  /**
   * A colour given here wins over the one that `isReady` would pick, and so does `color`.
   */
  colorTitle?: ColorValue
  color?: ColorValue
  titleSize?: number
  titleFont?: string
  func?: () => void
  /** Grey while something is missing, whether or not it can be pressed. */
  isReady?: boolean
  /**
   * Without one, or with 0, the standard width applies; `height` works alike.
   */
  width?: number | '100%'
  /**
   * Below 50 the title's side padding drops from 10 to 2.
   */
  height?: number
  customBorderRadius?: number
  /** Whether `loading` may put the hopping dots in the label's place. */
  shouldRenderLoadingAnimation?: boolean
  /**
   * Changes nothing unless `shouldRenderLoadingAnimation` is set too, and does not disable the
   * button.
   */
  loading?: boolean
  /**
   * Null leaves out both the colour and the width of the border, while omitting it keeps the
   * default colour and width.
   */
  borderColor?: ColorValue | null
  borderWidth?: number
}

/** The app's standard button. */
export const SolidButton = memo(function SolidButton({
  title,
  isReady = true,
  colorTitle = isReady ? txtIcnDefault : txtDisabled,
  color = isReady ? btnDefault : btnDisabled,
  titleSize = 18,
  titleFont = FONT_MONTSERRAT.SEMI_BOLD,
  func,
  width,
  height,
  customBorderRadius = 30,
  shouldRenderLoadingAnimation = false,
  loading = false,
  borderColor = transparent,
  borderWidth = 4,
  ...pressable
}: SolidButtonProps) {
  return (
    <CustomPressable
      aria-label={title}
      buttonStyle={{
        width: width || ELEMENTS_DIMENSIONS.buttonAndInputWidth,
        height: height || ELEMENTS_DIMENSIONS.buttonHeight,
        borderRadius: customBorderRadius,
        backgroundColor: color,
        ...(borderColor && { borderColor, borderWidth }),
      }}
      onPress={func}
      {...pressable}
    >
      {shouldRenderLoadingAnimation && loading ? (
        <Preloader showPreloader whitePreloader isConfined />
      ) : (
        <Text
          style={[
            styles.title,
            !!height && height < 50 && styles.lowTitle,
            { color: colorTitle, fontSize: titleSize, fontFamily: titleFont },
          ]}
        >
          {title}
        </Text>
      )}
    </CustomPressable>
  )
})

const styles = StyleSheet.create({
  /** A long one breaks before it touches the round ends. */
  title: { paddingHorizontal: 10, lineHeight: 22, textAlign: 'center', textAlignVertical: 'center' },
  /** There is no room for a second line. */
  lowTitle: { paddingHorizontal: 2 },
})
