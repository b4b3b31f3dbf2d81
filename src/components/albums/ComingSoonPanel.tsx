import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { ComingSoonHeart } from '../art/hearts'
import { Text } from '../Text'

interface ComingSoonPanelProps {
  iconSize?: { width: number; height: number }
  fontStyles?: { title?: StyleProp<TextStyle>; subTitle?: StyleProp<TextStyle> }
}

/** Takes the place of the albums that a family will make for itself. */
export function ComingSoonPanel({ iconSize, fontStyles }: ComingSoonPanelProps) {
  const { t } = useTranslation()
  return (
    <View style={styles.panel}>
      <ComingSoonHeart {...iconSize} />
      <Text variant="bold20" role="heading" style={[styles.text, fontStyles?.title]}>
        {t('comingSoon.title')}
      </Text>
      <Text variant="semiBold16" style={[styles.text, fontStyles?.subTitle]}>
        {t('comingSoon.subTitle')}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 20 },
  text: { marginTop: 20, textAlign: 'center' },
})
