/*
 * Asks for the source of the avatar and passes the answer on through callbacks. The library is
 * reported only after access to it was granted, the camera only with the photo it has taken.
 * Default avatars need neither, so their row calls the caller directly. What opens next is up to
 * the caller; nothing here closes the sheet.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { CameraRollIcon } from '@/components/icons/CameraRollIcon'
import { CharacterIcon } from '@/components/icons/CharacterIcon'
import { SmallCameraIcon } from '@/components/icons/SmallCameraIcon'
import { Text } from '@/components/Text'
import { black10, textStyles, txtIcnDefault } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { requestMediaLibrary } from '@/deviceAccess/photosCameraMicrophone'
import { useTranslation } from '@/localization/translate'
import { takePicture } from '@/workflows/pictures/takePicture'

interface ChooseAssetModalProps {
  /**
   * Called after access was granted, so the caller can show the picker straight away.
   */
  onOpenLibrary: () => void
  /**
   * Gets the uncropped photo; AvatarFlowHOC keeps it as the one to crop.
   */
  onPhotoTaken: (photo: string) => void
  onOpenDefaultAvatars: () => void
}

/** Where can the avatar come from? */
export function ChooseAssetModal({ onOpenLibrary, onPhotoTaken, onOpenDefaultAvatars }: ChooseAssetModalProps) {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  // Both waiting rows share this one run. The busy flag is left out because no row changes its
  // look meanwhile.
  const [, run] = useBusy()

  const openLibrary = () =>
    run(async () => {
      // A refusal ends here without a callback, and the choice of sources stays open.
      if (await requestMediaLibrary()) onOpenLibrary()
    })
  const openCamera = () =>
    run(async () => {
      const photo = await takePicture()
      // Without a photo, for instance when takePicture gives nothing, the sheet stays as it is and
      // another source can be chosen.
      if (photo) onPhotoTaken(photo)
    })

  return (
    <View style={[styles.sheet, { paddingBottom: bottom + 20 }]}>
      <Text role="heading" variant="semiBold14" style={styles.title}>
        {t('chooseAvatarFrom')}
      </Text>
      <Source title={t('cameraRoll')} icon={<CameraRollIcon width={24} height={24} />} onPress={openLibrary} />
      <Source title={t('takePhoto')} icon={<SmallCameraIcon fill={txtIcnDefault} />} onPress={openCamera} />
      <Source title={t('brisvaleAvatars')} icon={<CharacterIcon />} onPress={onOpenDefaultAvatars} />
    </View>
  )
}

/**
 * One row of the list. The icon goes in as a child, and the title is the text of the button.
 */
const Source = ({ title, icon, onPress }: { title: string; icon: ReactNode; onPress: () => void }) => (
  <CustomPressable title={title} buttonStyle={styles.source} titleStyle={styles.name} onPress={onPress}>
    {icon}
  </CustomPressable>
)

const styles = StyleSheet.create({
  sheet: { paddingHorizontal: 20 },
  title: { textAlign: 'center', marginBottom: 10 },
  source: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    height: 44,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: black10,
  },
  name: { ...textStyles.medium14 },
})
