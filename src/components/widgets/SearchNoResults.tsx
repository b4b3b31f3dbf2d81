/*
 * Fills the space where search results would be with a sad heart and two centred, translated
 * lines, the first of them in bold; `containerStyles` is applied last and can override the layout
 * of the block.
 */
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
      <Text variant="semiBold15" style={[styles.text, styles.title]}>
        {t('searchNoResultsText1')}
      </Text>
      <Text variant="semiBold15" style={styles.text}>
        {t('searchNoResultsText2')}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { lineHeight: 22, textAlign: 'center' },
  title: { marginTop: 22, fontFamily: FONT_MONTSERRAT.BOLD },
})
