/*
 * Renders a centred heading; the caller's props come last, so a given `style` replaces this one
 * instead of joining it.
 */
import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { Text } from '@/components/Text'

/** What a form asks for. */
export const FormTitle = (text: ComponentProps<typeof Text>) => (
  <Text role="heading" variant="semiBold16" style={styles.title} {...text} />
)

const styles = StyleSheet.create({
  title: {
    marginBottom: 12,
    paddingHorizontal: 32,
    lineHeight: 24,
    textAlign: 'center',
  },
})
