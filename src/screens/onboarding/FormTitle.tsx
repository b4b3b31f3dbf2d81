import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { Text } from '@/components/Text'
import { FONT_MONTSERRAT } from '@/components/tokens'

/** What a form asks for. */
export const FormTitle = (text: ComponentProps<typeof Text>) => <Text role="heading" style={styles.title} {...text} />

const styles = StyleSheet.create({
  title: {
    marginBottom: 12,
    paddingHorizontal: 32,
    fontFamily: FONT_MONTSERRAT.SEMI_BOLD,
    fontSize: 16,
    lineHeight: 24,
    textAlign: 'center',
  },
})
