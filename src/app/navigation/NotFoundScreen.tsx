/*
 * Tells the user that a route leads nowhere, and offers two ways out. The button puts `Root` in
 * this screen's place. The header goes back if there is a screen below, and otherwise does the
 * same as the button, so it works even when this is the first screen of the stack.
 */
import { StackActions, useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { PandaArt } from '@/components/art/PandaArt'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Header } from '@/components/headers/Header'
import { Text } from '@/components/Text'
import { accentDefault, bgDefault, textStyles } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

export function NotFoundScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  // Replaces instead of navigating: this screen leaves the stack, so going back from `Root` can't
  // return to it.
  const goHome = () => navigation.dispatch(StackActions.replace('Root'))

  return (
    <View style={styles.screen}>
      <Header titleText={t('Oops')} onPress={() => (navigation.canGoBack() ? navigation.goBack() : goHome())} />
      <View style={styles.content}>
        <PandaArt shockPanda />
        <Text variant="bold20" style={styles.text}>
          {t('ThisScreenDoesntExist')}
        </Text>
        <CustomPressable
          title={t('GoToHomeScreen')}
          buttonStyle={styles.button}
          titleStyle={styles.link}
          onPress={goHome}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20 },
  text: { marginTop: 20, textAlign: 'center' },
  button: { marginTop: 15, paddingVertical: 15 },
  link: { ...textStyles.regular14, color: accentDefault },
})
