import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { Text } from '../Text'
import { alertDefault, FONT_MONTSERRAT } from '../tokens'

/** What is wrong with the field above it. */
export const ErrorText = ({ style, ...text }: ComponentProps<typeof Text>) => (
  <Text role="alert" style={[styles.error, style]} {...text} />
)

const styles = StyleSheet.create({
  error: {
    marginTop: 8,
    marginBottom: 4,
    fontFamily: FONT_MONTSERRAT.SEMI_BOLD,
    fontSize: 13,
    color: alertDefault,
    textAlign: 'center',
  },
})
