/*
 * Fills the space its parent gives it with a heart, a heading and a subtitle, centred both ways.
 * `iconSize` is spread onto the heart, so without it the heart keeps its own default size.
 */
import { StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { ComingSoonHeart } from '../art/hearts'
import { Text } from '../Text'

/** Takes the place of the albums that a family will make for itself. */
export function ComingSoonPanel({ iconSize }: { iconSize?: { width: number; height: number } }) {
  const { t } = useTranslation()
  // Where a translation has a blank after its line break, the first such blank is dropped: it
  // would push the centred second line off its middle.
  return (
    <View style={styles.panel}>
      <ComingSoonHeart {...iconSize} />
      <Text variant="bold20" role="heading" style={styles.text}>
        {t('comingSoon.title')}
      </Text>
      <Text variant="semiBold16" style={styles.text}>
        {t('comingSoon.subTitle').replace('\n ', '\n')}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 20 },
  text: { marginTop: 20, textAlign: 'center' },
})
