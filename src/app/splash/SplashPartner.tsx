/*
 * Shows a translated line of text with the given partner's logo beneath it. The logo's 287 by 78
 * go through the scale helpers, while the gap of 20 between the two is fixed.
 */
import { StyleSheet } from 'react-native'
import type { Partner } from '@/components/partners/codes'
import { PartnerLogo } from '@/components/partners/PartnerLogo'
import { Text } from '@/components/Text'
import { horizontalScale, verticalScale } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

export function SplashPartner({ partner }: { partner: Partner | 'Drennix' }) {
  const { t } = useTranslation()
  return (
    <>
      <Text variant="semiBold15" style={styles.text}>
        {t('partnerText')}
      </Text>
      <PartnerLogo partner={partner} width={horizontalScale(287)} height={verticalScale(78)} />
    </>
  )
}

const styles = StyleSheet.create({
  text: { textAlign: 'center', marginBottom: 20 },
})
