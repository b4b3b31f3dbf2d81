import { StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { files } from '@/platform/files'
import { Picture } from '@/platform/views/Picture'
import { PlayMark } from '../icons/marks/PlayMark'
import { btnDisabled } from '../tokens'
import { usePostPicture } from './usePostPicture'

interface MediaPictureProps {
  /** The address of the whole file. */
  link: string
  isVideo: boolean
}

/** A photo or video that stands for itself, without a post or an item. It fills its parent. */
export function MediaPicture({ link, isVideo }: MediaPictureProps) {
  const file = getCachedUrl(link)
  const small = file.replace('.jpg', '_small.jpg').replace('.mp4', '_thumbnail.jpg')
  const [address, replace] = usePostPicture({
    mimetype: isVideo ? 'mp4' : 'jpg',
    thumbnail: files.isOnDevice(link) ? link : small,
    link: file,
  })
  return (
    <View style={styles.media}>
      {!!address && <Picture address={address} onError={replace} />}
      {isVideo && <PlayMark width={34} height={34} />}
    </View>
  )
}

const styles = StyleSheet.create({
  media: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: btnDisabled },
})
