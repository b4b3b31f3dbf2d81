/*
 * Renders the translated greeting with an exclamation mark as a centred heading, with a line
 * height of 1.2 times the given size, so 40 gives 48.
 */
import { StyleSheet } from 'react-native'
import { Text } from '@/components/Text'
import { quartz } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

export function HelloText({ fontSize }: { fontSize: number }) {
  const { t } = useTranslation()
  return (
    <Text role="heading" style={[styles.text, { fontSize, lineHeight: fontSize * 1.2 }]} testID="helloText">
      {t('Hello')}!
    </Text>
  )
}

const styles = StyleSheet.create({ text: { color: quartz, letterSpacing: -1, textAlign: 'center' } })
