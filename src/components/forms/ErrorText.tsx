/*
 * Draws a form's complaint as centred text with the alert role. The caller's style comes last in
 * the list, so it wins over these defaults.
 */
import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { Text } from '../Text'
import { alertDefault } from '../tokens'

/** What is wrong with the field above it. */
export const ErrorText = ({ style, ...text }: ComponentProps<typeof Text>) => (
  <Text role="alert" variant="semiBold13" style={[styles.error, style]} {...text} />
)

const styles = StyleSheet.create({
  error: {
    marginTop: 8,
    marginBottom: 4,
    color: alertDefault,
    textAlign: 'center',
  },
})
