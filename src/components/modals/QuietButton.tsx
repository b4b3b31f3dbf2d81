/*
 * Restyles `CustomPressable` as plain accent-coloured text, where a caller's `titleStyle` is laid
 * over the defaults, but its `buttonStyle`, spread in last, replaces the one here, margin and
 * height included.
 */
import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { CustomPressable } from '../buttons/CustomPressable'
import { accentDefault } from '../tokens'

/** The text below the main button of a dialog. */
export const QuietButton = ({ titleStyle, ...button }: ComponentProps<typeof CustomPressable>) => (
  <CustomPressable
    buttonStyle={styles.button}
    titleStyle={[styles.title, button.disabled && styles.disabled, titleStyle]}
    {...button}
  />
)

const styles = StyleSheet.create({
  button: { marginTop: 6, height: 44 },
  title: { fontSize: 16, color: accentDefault },
  disabled: { opacity: 0.3 },
})
