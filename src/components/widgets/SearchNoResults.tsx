import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { HeartSad } from '../icons/HeartSad'
import { Text } from '../Text'
import { FONT_MONTSERRAT } from '../tokens'

export function SearchNoResults({ containerStyles }: { containerStyles?: StyleProp<ViewStyle> }) {
  const { t } = useTranslation()
  return (
    <View style={[styles.block, containerStyles]}>
      <HeartSad />
      <Text style={[styles.text, styles.title]}>{t('searchNoResultsText1')}</Text>
      <Text style={styles.text}>{t('searchNoResultsText2')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD, fontSize: 15, lineHeight: 22, textAlign: 'center' },
  title: { marginTop: 22, fontFamily: FONT_MONTSERRAT.BOLD },
})
