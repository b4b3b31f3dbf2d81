import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { photoLibrary } from '@/platform/media/photoLibrary'
import { crashReporter } from '@/platform/services/crashReporter'
import { cropAvatarByItself } from '@/screens/avatars'
import { StateHelper } from '@/store'
import { useUploadMediaWithPresignedUrl } from '@/workflows/uploads/useUploadMediaWithPresignedUrl'

const { changeSubjectAvatar } = useUploadMediaWithPresignedUrl()

/** Makes the first photo of a child its picture, too. Without one, the photo is still worth adding. */
export async function uploadUserAvatarWithAutoCrop(photo: DeviceAsset) {
  try {
    const { localUri } = await photoLibrary.details(photo)
    const image = await cropAvatarByItself(localUri, photo)
    const avatar = await changeSubjectAvatar({ image })
    if (avatar && 'file_path' in avatar) {
      StateHelper.setIn(['avatar'], { file_path: avatar.file_path })
    }
  } catch (error) {
    crashReporter.message(`uploadUserAvatarWithAutoCrop err:${error}`, 'debug')
  }
}
