import { StackActions, useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { accentDefault, textStyles } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

export function NotFoundScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()

  return (
    <View style={styles.screen}>
      <Text variant="bold20">{t('ThisScreenDoesntExist')}</Text>
      <CustomPressable
        title={t('GoToHomeScreen')}
        buttonStyle={styles.button}
        titleStyle={styles.link}
        onPress={() => navigation.dispatch(StackActions.replace('Root'))}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20 },
  button: { marginTop: 15, paddingVertical: 15 },
  link: { ...textStyles.regular14, color: accentDefault },
})
