import {
  type AccessibilityRole,
  type Insets,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native'
import { TouchArea } from '@/platform/views/TouchArea'
import { Text } from '../Text'
import { FONT_MONTSERRAT, horizontalScale } from '../tokens'

interface CustomPressableProps extends Omit<TouchableOpacityProps, 'role' | 'style' | 'activeOpacity' | 'hitSlop'> {
  /** Without one it wants an `aria-label`, unless a text is among its children. */
  title?: string
  role?: AccessibilityRole
  /** Whether it is on. Phones call that selected. */
  'aria-pressed'?: boolean
  /** The id of what a browser reads out after the name. Phones read `accessibilityValue`. */
  'aria-describedby'?: string
  pressedOpacity?: number
  hitSlop?: Insets
  buttonStyle?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
}

/** An area that dims while it is pressed. Whatever can be pressed in the app is made of it. */
export function CustomPressable({
  title,
  role = 'button',
  pressedOpacity = 0.2,
  hitSlop,
  buttonStyle,
  titleStyle,
  children,
  ...touchable
}: CustomPressableProps) {
  return (
    <TouchableOpacity
      accessibilityRole={role}
      activeOpacity={pressedOpacity}
      hitSlop={hitSlop}
      style={[styles.area, buttonStyle]}
      aria-selected={touchable['aria-pressed']}
      {...touchable}
    >
      {!!title && <Text style={[styles.title, titleStyle]}>{title}</Text>}
      {children}
      {hitSlop && !touchable.disabled && <TouchArea reach={hitSlop} />}
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', justifyContent: 'center' },
  title: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD, fontSize: horizontalScale(18) },
})
