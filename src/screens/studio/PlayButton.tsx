import type { StyleProp, ViewStyle } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { StudioPlayIcon } from '@/components/icons/player/StudioPlayIcon'
import { useTranslation } from '@/localization/translate'
import { StillDrawing } from '@/platform/views/StillDrawing'

interface PlayButtonProps {
  /** The film it plays. */
  name?: string | null
  size: number
  isFilled?: boolean
  /** How far it can be pressed beyond what is drawn. */
  reach?: number
  style?: StyleProp<ViewStyle>
  onPress: () => void
}

/** Plays the film whose picture it lies on. */
export function PlayButton({ name, size, isFilled = true, reach = 10, style, onPress }: PlayButtonProps) {
  const { t } = useTranslation()
  const side = size + 2 * reach
  return (
    <CustomPressable
      aria-label={[t('playFilm'), name].filter(Boolean).join(' ')}
      buttonStyle={[{ width: side, height: side, margin: -reach }, style]}
      onPress={onPress}
    >
      <StillDrawing name={`play ${size} ${isFilled}`}>
        <StudioPlayIcon isFilled={isFilled} width={size} height={size} />
      </StillDrawing>
    </CustomPressable>
  )
}
