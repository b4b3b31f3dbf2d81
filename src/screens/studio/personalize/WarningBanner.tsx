/*
 * Shows a fixed warning of two lines in a coloured box. It takes no props and keeps no state, so
 * PersonalizeScreen can draw it twice in the preview, within the list and over it.
 */
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/Text'
import { alertDefault, DeviceMetrics, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

/** Says that this is the last chance to change something. */
export function WarningBanner() {
  const { t } = useTranslation()
  return (
    <View style={styles.banner}>
      <Text variant="bold14" style={styles.text}>
        {t('videoTemplateWarningTitle')}
      </Text>
      <Text variant="medium14" style={styles.text}>
        {t('videoTemplateWarningSubTitle')}
      </Text>
    </View>
  )
}

/**
 * In a window 390 wide the box takes 366, which leaves 12 on both sides.
 */
const styles = StyleSheet.create({
  banner: {
    alignSelf: 'center',
    width: DeviceMetrics.window.width - 24,
    marginVertical: 20,
    padding: 12,
    borderRadius: 12,
    backgroundColor: alertDefault,
  },
  text: { lineHeight: 20, textAlign: 'center', color: white },
})
