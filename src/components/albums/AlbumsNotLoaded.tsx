import { StyleSheet } from 'react-native'
import { somethingWentWrongPopUp } from '@/bridge/popUps'
import { useTranslation } from '@/localization/translate'
import { FetchStatus, WorkflowRunner } from '@/store'
import { HeartLookingUp } from '../art/hearts'
import { CustomPressable } from '../buttons/CustomPressable'
import { Text } from '../Text'
import { accentDefault, HIT_SLOP } from '../tokens'

async function reload() {
  if ((await WorkflowRunner.run(['albums', 'getAlbumsData'])) === FetchStatus.ERROR) somethingWentWrongPopUp()
}

/** In the place of the albums that could not be loaded, with another try. */
export function AlbumsNotLoaded() {
  const { t } = useTranslation()
  return (
    <>
      <HeartLookingUp />
      <Text variant="semiBold16" style={styles.text}>
        {t('brisvaleListError')}
      </Text>
      <CustomPressable title={t('reload')} titleStyle={styles.link} hitSlop={HIT_SLOP.big} onPress={reload} />
    </>
  )
}

const styles = StyleSheet.create({ text: { textAlign: 'center' }, link: { fontSize: 16, color: accentDefault } })
