import { StyleSheet } from 'react-native'
import { Text, TextSpan } from '@/components/Text'
import { FONT_MONTSERRAT } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { openWebPage } from '@/platform/device/webPage'
import { settings } from '@/platform/settings'

const open = (path: string) => openWebPage(settings.siteUrl + path)

export function TermsText() {
  const { t } = useTranslation()
  return (
    <Text style={styles.text} testID="privacyText">
      {t('TermsAndPriivacyPolicyPart1').trim()}{' '}
      <TextSpan role="link" style={styles.link} onPress={() => open('/terms/')}>
        {t('TermsAndPriivacyPolicyPart2').trim()}
      </TextSpan>{' '}
      {t('TermsAndPriivacyPolicyPart3').trim()}{' '}
      <TextSpan role="link" style={styles.link} onPress={() => open('/privacy/')}>
        {t('TermsAndPriivacyPolicyPart4').trim()}
      </TextSpan>
    </Text>
  )
}

const styles = StyleSheet.create({
  text: {
    paddingHorizontal: 32,
    fontFamily: FONT_MONTSERRAT.SEMI_BOLD,
    fontSize: 14,
    lineHeight: 21,
    textAlign: 'center',
  },
  link: { fontFamily: FONT_MONTSERRAT.BOLD, textDecorationLine: 'underline' },
})
