import type { ColorValue } from 'react-native'
import { View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { LineIcon } from './LineIcon'

/** The lock on an album that only its owner sees. It is read out with the album's name. */
export function PrivateMark({ size, color }: { size: number; color?: ColorValue }) {
  const { t } = useTranslation()
  return (
    <View role="img" aria-label={t('Private')}>
      <LineIcon name="lock" size={size} color={color} />
    </View>
  )
}
