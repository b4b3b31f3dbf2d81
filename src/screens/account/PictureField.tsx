/*
 * Shows an avatar that can be pressed as long as the caller passes onChange. A press starts the
 * choice from useAvatarChoice, whose own elements are drawn beside the button. The chosen picture
 * is not kept here: it goes to the caller, who hands it back as picture.
 */
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { EditMarker } from '@/components/icons/EditMarker'
import { Avatar } from '@/components/widgets/Avatar'
import { useTranslation } from '@/localization/translate'
import { type ChosenPicture, useAvatarChoice } from '@/screens/avatars'

interface PictureFieldProps {
  name: string
  picture?: string | null
  size: number
  /** Without it the picture is only to be seen. */
  onChange?: (picture: ChosenPicture) => void
}

/** Somebody's picture, which a tap changes. */
export function PictureField({ name, picture, size, onChange }: PictureFieldProps) {
  const { t } = useTranslation()
  // The optional call tolerates a missing onChange, which also disables the button and takes the
  // marker away.
  const { choose, flow } = useAvatarChoice((picture) => onChange?.(picture))

  return (
    <>
      <CustomPressable aria-label={t('pickerModalAvatarHeaderTitle')} disabled={!onChange} onPress={choose}>
        <Avatar size={size} user={{ nickname: name, file_path: picture }} />
        {onChange && (
          <View style={styles.marker}>
            <EditMarker width={20} height={20} />
          </View>
        )}
      </CustomPressable>
      {flow}
    </>
  )
}

const styles = StyleSheet.create({ marker: { position: 'absolute', top: -4, right: -4 } })
