import type { StyleProp, ViewStyle } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { StudioPlayIcon } from '@/components/icons/player/StudioPlayIcon'
import { HIT_SLOP } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

interface PlayButtonProps {
  /** The film it plays. */
  name?: string | null
  size: number
  isFilled?: boolean
  hitSlop?: keyof typeof HIT_SLOP
  style?: StyleProp<ViewStyle>
  onPress: () => void
}

/** Plays the film whose picture it lies on. */
export function PlayButton({ name, size, isFilled = true, hitSlop = 'regular', style, onPress }: PlayButtonProps) {
  const { t } = useTranslation()
  return (
    <CustomPressable
      aria-label={[t('playRecording'), name].filter(Boolean).join(' ')}
      hitSlop={HIT_SLOP[hitSlop]}
      buttonStyle={[{ width: size, height: size }, style]}
      onPress={onPress}
    >
      <StudioPlayIcon isFilled={isFilled} width={size} height={size} />
    </CustomPressable>
  )
}
