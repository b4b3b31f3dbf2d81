import type { ColorValue, StyleProp, ViewStyle } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { Icon } from '../icons/Icon'
import { HIT_SLOP } from '../tokens'
import { CustomPressable } from './CustomPressable'

interface CrossButtonProps {
  disabled?: boolean
  pressedOpacity?: number
  /** The disc behind the cross. */
  fill?: ColorValue
  buttonStyle?: StyleProp<ViewStyle>
  iconContainerStyle?: StyleProp<ViewStyle>
  testID?: string
  onPress?: () => void
}

export function CrossButton({ fill, iconContainerStyle, ...pressable }: CrossButtonProps) {
  const { t } = useTranslation()
  return (
    <CustomPressable label={t('achievementCloseButtonLabel')} hitSlop={HIT_SLOP.regular} {...pressable}>
      <Icon name="cross" fill={fill} containerStyle={iconContainerStyle} />
    </CustomPressable>
  )
}
