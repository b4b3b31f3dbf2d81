/*
 * Shows the consent sentence with two underlined links that open the terms and the privacy page.
 * The sentence is put together from four translated parts, two of which become the links.
 */
import { StyleSheet } from 'react-native'
import { RichText } from '@/components/RichText'
import { FONT_MONTSERRAT, textStyles } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { openWebPage } from '@/platform/device/webPage'
import { settings } from '@/platform/settings'

export function TermsText() {
  const { t } = useTranslation()
  // Trimmed because the template below sets its own spaces; a part ending in a space would
  // otherwise leave two.
  const [accept, terms, acknowledge, privacy] = [
    t('TermsAndPriivacyPolicyPart1'),
    t('TermsAndPriivacyPolicyPart2'),
    t('TermsAndPriivacyPolicyPart3'),
    t('TermsAndPriivacyPolicyPart4'),
  ].map((part) => part.trim())

  return (
    <RichText style={styles.text} tags={tags} onPress={pages} testID="privacyText">
      {`${accept} <terms>${terms}</terms> ${acknowledge} <privacy>${privacy}</privacy>`}
    </RichText>
  )
}

const link = { fontFamily: FONT_MONTSERRAT.BOLD, textDecorationLine: 'underline' } as const
/**
 * The keys here, the keys of pages and the tags in the template must agree for a link to have both
 * its look and its action.
 */
const tags = { terms: link, privacy: link }
const pages = {
  terms: () => openWebPage(`${settings.siteUrl}/terms/`),
  privacy: () => openWebPage(`${settings.siteUrl}/privacy/`),
}

const styles = StyleSheet.create({
  text: {
    paddingHorizontal: 32,
    ...textStyles.semiBold14,
    lineHeight: 21,
    textAlign: 'center',
  },
})
