import { StyleSheet } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { HeartLookingUp } from '../art/hearts'
import { CustomPressable } from '../buttons/CustomPressable'
import { Text } from '../Text'
import { accentDefault, HIT_SLOP } from '../tokens'
import { useRetryOnline } from '../useRetryOnline'

interface NotLoadedProps {
  onReload: () => void
  /** The same without a word if it fails: nobody has pressed. Left out where somebody else tries again. */
  onOnlineAgain?: () => unknown
}

/** In the place of what could not be loaded, with another try. */
export function NotLoaded({ onReload, onOnlineAgain }: NotLoadedProps) {
  const { t } = useTranslation()
  useRetryOnline(!!onOnlineAgain, () => onOnlineAgain?.())
  return (
    <>
      <HeartLookingUp />
      <Text variant="semiBold16" style={styles.text}>
        {t('brisvaleListError')}
      </Text>
      <CustomPressable title={t('reload')} titleStyle={styles.link} hitSlop={HIT_SLOP.big} onPress={onReload} />
    </>
  )
}

const styles = StyleSheet.create({ text: { textAlign: 'center' }, link: { fontSize: 16, color: accentDefault } })
