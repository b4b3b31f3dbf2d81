/*
 * A round button with a camera icon that only reports the press; taking the picture is up to
 * `onPress`. As it shows no text, its translated label is what a screen reader has to go by.
 */
import { StyleSheet } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { CustomPressable } from '../buttons/CustomPressable'
import { SmallCameraIcon } from '../icons/SmallCameraIcon'
import { bgDefault, txtIcnDefault } from '../tokens'

/** Takes a photo, from the header of a picker. */
export function CameraButton({ disabled, onPress }: { disabled?: boolean; onPress: () => void }) {
  const { t } = useTranslation()
  return (
    <CustomPressable aria-label={t('takePhoto')} disabled={disabled} buttonStyle={styles.button} onPress={onPress}>
      <SmallCameraIcon fill={txtIcnDefault} />
    </CustomPressable>
  )
}

/**
 * The radius is half of the side, which makes the square a circle.
 */
const styles = StyleSheet.create({ button: { width: 40, height: 40, borderRadius: 20, backgroundColor: bgDefault } })
