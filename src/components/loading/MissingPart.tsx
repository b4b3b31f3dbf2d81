import { StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { appUpdates } from '@/platform/app/appUpdates'
import { PandaArt } from '../art/PandaArt'
import { CustomPressable } from '../buttons/CustomPressable'
import { Text } from '../Text'
import { btnDefault, ELEMENTS_DIMENSIONS } from '../tokens'

/** Stands in the place of what has failed. It says so and offers to begin anew: nothing that was kept is lost. */
export function MissingPart() {
  const { t } = useTranslation()
  return (
    <View role="status" style={styles.place}>
      <PandaArt shockPanda />
      <Text variant="semiBold18" style={styles.text}>
        {t('OopsSomethingWentWrongPleaseTryAgain')}
      </Text>
      <CustomPressable title={t('reload')} buttonStyle={styles.button} onPress={appUpdates.reload} />
    </View>
  )
}

const styles = StyleSheet.create({
  place: { flexGrow: 1, flexShrink: 1, alignItems: 'center', justifyContent: 'center', gap: 30, padding: 30 },
  button: {
    width: ELEMENTS_DIMENSIONS.buttonAndInputWidth,
    height: ELEMENTS_DIMENSIONS.buttonHeight,
    borderRadius: 30,
    backgroundColor: btnDefault,
  },
  text: { textAlign: 'center' },
})
