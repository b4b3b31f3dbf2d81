/*
 * Draws the main button of a dialog by giving CustomPressable a full-width style and a disabled
 * look. The caller's other props, disabled included, are passed on unchanged.
 */
import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { CustomPressable } from '../buttons/CustomPressable'
import { bgDefault, btnDefault, txtDisabled } from '../tokens'

/** As wide as its dialog. */
export function DialogButton({ buttonStyle, titleStyle, ...button }: ComponentProps<typeof CustomPressable>) {
  // The styles given by the caller come last, so a background or text colour of theirs also
  // replaces the disabled one.
  return (
    <CustomPressable
      buttonStyle={[styles.button, button.disabled && styles.disabled, buttonStyle]}
      titleStyle={[styles.title, button.disabled && styles.disabledTitle, titleStyle]}
      {...button}
    />
  )
}

const styles = StyleSheet.create({
  button: { width: '100%', height: 51, marginTop: 24, borderRadius: 46, backgroundColor: btnDefault },
  /** A long one breaks before it touches the round ends. */
  title: { paddingHorizontal: 12, fontSize: 18, lineHeight: 22, textAlign: 'center' },
  disabled: { backgroundColor: bgDefault },
  disabledTitle: { color: txtDisabled },
})
