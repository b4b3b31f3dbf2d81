/*
 * Draws a ring that fills with white and gets a checkmark while `isChecked` is true. It keeps no
 * state: a press just calls `onPress`, and the look changes when the parent hands in another
 * `isChecked`.
 */
import { memo } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { CustomPressable } from '../buttons/CustomPressable'
import { CheckmarkIcon } from '../icons/drawings/CheckmarkIcon'
import { HIT_SLOP, white } from '../tokens'

interface CheckboxProps {
  isChecked: boolean
  /**
   * Should stay the same function between renders, or the `memo` around the component saves
   * nothing.
   */
  onPress: () => void
  containerStyle?: StyleProp<ViewStyle>
  /** What a screen reader calls it. */
  label?: string
}

/** The round box on a picture that can be selected. */
export const Checkbox = memo(function Checkbox({ isChecked, onPress, containerStyle, label }: CheckboxProps) {
  return (
    <CustomPressable
      role="checkbox"
      aria-checked={isChecked}
      aria-label={label}
      hitSlop={HIT_SLOP.big}
      buttonStyle={[styles.ring, isChecked && styles.checked, containerStyle]}
      onPress={onPress}
    >
      {isChecked && <CheckmarkIcon />}
    </CustomPressable>
  )
})

const styles = StyleSheet.create({
  ring: { width: 28, height: 28, borderWidth: 2, borderColor: white, borderRadius: 14 },
  checked: { backgroundColor: white },
})
