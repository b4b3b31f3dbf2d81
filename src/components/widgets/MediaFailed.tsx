/*
 * Draws an icon above a line of text, both inside one pressable, so that a tap on either calls
 * `onPress`. It holds no loading state: the parent has to take it away once the medium is there.
 */
import { StyleSheet } from 'react-native'
import { unlessOffline } from '@/bridge/popUps'
import { useTranslation } from '@/localization/translate'
import { CustomPressable } from '../buttons/CustomPressable'
import { UpdateIcon } from '../icons/menu/UpdateIcon'
import { Text } from '../Text'
import { txtMute, txtQuiet } from '../tokens'

/** Stands where a photo or a video could not be loaded, and loads it again. */
export function MediaFailed({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation()
  return (
    <CustomPressable buttonStyle={styles.place} onPress={onPress}>
      <UpdateIcon stroke={txtMute} />
      <Text variant="semiBold14" style={styles.text}>
        {unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain'))}
      </Text>
    </CustomPressable>
  )
}

/**
 * The top is a share of the parent's height: in a parent 800 high it begins at 304.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', alignSelf: 'center', top: '38%', gap: 12, width: 240 },
  text: { textAlign: 'center', color: txtQuiet },
})
