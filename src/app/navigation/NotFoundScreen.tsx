import { StackActions, useNavigation } from '@react-navigation/native'
import { Pressable, StyleSheet, View } from 'react-native'
import { Text } from '@/components/Text'
import { accentDefault, FONT_MONTSERRAT } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

export function NotFoundScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()

  return (
    <View style={styles.screen}>
      <Text style={styles.title}>{t('ThisScreenDoesntExist')}</Text>
      <Pressable role="button" style={styles.button} onPress={() => navigation.dispatch(StackActions.replace('Root'))}>
        <Text style={styles.link}>{t('GoToHomeScreen')}</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20 },
  title: { fontFamily: FONT_MONTSERRAT.BOLD, fontSize: 20 },
  button: { marginTop: 15, paddingVertical: 15 },
  link: { fontSize: 14, color: accentDefault },
})
