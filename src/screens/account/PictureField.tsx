import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { EditMarker } from '@/components/icons/EditMarker'
import { Avatar } from '@/components/widgets/Avatar'
import { useTranslation } from '@/localization/translate'
import { AvatarChange, type ChosenPicture } from '@/screens/avatars'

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
  const [openings, setOpenings] = useState(0)
  const image = useRef('')

  return (
    <>
      <CustomPressable
        aria-label={t('pickerModalAvatarHeaderTitle')}
        disabled={!onChange}
        onPress={() => setOpenings((count) => count + 1)}
      >
        <Avatar size={size} user={{ nickname: name, file_path: picture }} />
        {onChange && (
          <View style={styles.marker}>
            <EditMarker width={20} height={20} />
          </View>
        )}
      </CustomPressable>
      <AvatarChange
        openings={openings}
        setImage={(chosen) => {
          image.current = chosen
        }}
        setDefaultImageId={(id) => onChange?.({ image: image.current, id })}
      />
    </>
  )
}

const styles = StyleSheet.create({ marker: { position: 'absolute', top: -4, right: -4 } })
