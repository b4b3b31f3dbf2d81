import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/Text'
import { useTranslation } from '@/localization/translate'

/** The posts could not be loaded. */
export function NoPostsErrorState() {
  const { t } = useTranslation()
  return (
    <View style={styles.message}>
      <Text variant="bold18">{t('noPostsTimelineTitle')}</Text>
      <Text variant="medium14">{t('noPostsTimelineSubtitle')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({ message: { alignItems: 'center', gap: 8, paddingTop: 120 } })
