import type { ReactNode } from 'react'
import {
  type AccessibilityRole,
  type Insets,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native'
import { TouchArea } from '@/platform/views/TouchArea'
import { Text } from '../Text'
import { FONT_MONTSERRAT, horizontalScale } from '../tokens'

export interface CustomPressableProps {
  title?: string
  /** What a screen reader says of a control without a text. */
  label?: string
  role?: AccessibilityRole
  /** Whether a switch is on, or a box ticked. */
  isChecked?: boolean
  disabled?: boolean
  pressedOpacity?: number
  hitSlop?: Insets
  buttonStyle?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
  testID?: string
  onPress?: () => void
  onLongPress?: () => void
  children?: ReactNode
}

/** An area that dims while it is pressed. Whatever can be pressed in the app is made of it. */
export function CustomPressable({
  title,
  label,
  role = 'button',
  isChecked,
  disabled = false,
  pressedOpacity = 0.2,
  hitSlop,
  buttonStyle,
  titleStyle,
  testID,
  onPress = () => {},
  onLongPress,
  children,
}: CustomPressableProps) {
  return (
    <TouchableOpacity
      accessibilityRole={role}
      aria-label={label}
      aria-checked={isChecked}
      activeOpacity={pressedOpacity}
      disabled={disabled}
      hitSlop={hitSlop}
      testID={testID}
      style={[styles.area, buttonStyle]}
      onPress={onPress}
      onLongPress={onLongPress}
    >
      {!!title && <Text style={[styles.title, titleStyle]}>{title}</Text>}
      {children}
      {hitSlop && !disabled && <TouchArea reach={hitSlop} />}
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', justifyContent: 'center' },
  title: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD, fontSize: horizontalScale(18) },
})
