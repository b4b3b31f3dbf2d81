/*
 * Shows a square picture with an edit mark over it, and calls `onPress` when it is tapped.
 * `usePostPicture` turns the link into the picture to draw, and its `replace` is what the image
 * calls when a picture cannot be loaded. A preloader lies beneath, so there is something to see
 * while there is no picture.
 */
import { StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { EditMarker } from '@/components/icons/EditMarker'
import { usePostPicture } from '@/components/tiles/usePostPicture'
import { bgDefault, DeviceMetrics } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { files } from '@/platform/files'
import { Image } from '@/platform/views/Image'

interface MediaThumbnailProps {
  link: string
  isPhoto: boolean
  onPress: () => void
}

/** What a photo or video looks like. A tap opens the editor. */
export function MediaThumbnail({ link, isPhoto, onPress }: MediaThumbnailProps) {
  const { t } = useTranslation()
  const file = getCachedUrl(link)
  // A link on the device is its own thumbnail. For a stored one the ending gives way to the
  // squared form: `moon.mp4` becomes `moon_squared.jpg`.
  const [picture, replace] = usePostPicture({
    mimetype: isPhoto ? 'jpg' : 'mp4',
    thumbnail: files.isOnDevice(link) ? link : file.replace(/\.(jpg|mp4)$/, '_squared.jpg'),
    link: file,
  })

  return (
    <CustomPressable aria-label={t('editDetails')} buttonStyle={styles.thumbnail} onPress={onPress}>
      <Preloader showPreloader grayPreloader isConfined />
      {!!picture && <Image source={picture} contentFit="cover" style={StyleSheet.absoluteFill} onError={replace} />}
      <View style={styles.marker}>
        <EditMarker />
      </View>
    </CustomPressable>
  )
}

/**
 * Worked out once, when the module loads: a window 400 wide gives 133.
 */
export const thumbnailSize = Math.round(DeviceMetrics.window.width / 3)

const styles = StyleSheet.create({
  thumbnail: { width: thumbnailSize, height: thumbnailSize, backgroundColor: bgDefault, overflow: 'hidden' },
  marker: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
})
