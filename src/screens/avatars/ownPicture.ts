import { knownFailure } from '@/api/failures'
import { getFileSize, preloadFileUrls } from '@/api/files/mediaFiles'
import { storageFullPopUp } from '@/bridge/popUps'
import { ERROR_MESSAGE, StateHelper } from '@/store'
import { uploadAndUpdateUserAvatar } from '@/workflows/pictures/avatars'

/** A new picture for somebody: a file of this device with the id 0, or one of the default avatars. */
export interface ChosenPicture {
  image: string
  id: string | 0
}

/** Changes the user's own picture. Gives whether that worked, or nothing when a full storage has been told of. */
export async function saveOwnPicture(
  { image, id: mediaUid }: ChosenPicture,
  isWanted?: () => boolean,
): Promise<boolean | undefined> {
  try {
    const picture = await uploadAndUpdateUserAvatar({ image, mediaUid, isWanted })
    if (!picture?.location) return false
    const { uid: id, file_name, location: file_path } = picture
    preloadFileUrls([file_path])
    const file_size = await getFileSize(image)
    StateHelper.setIn(['avatarUser'], { id, file_name, file_path, file_size, isChosen: 1 })
    return true
  } catch (error) {
    if (!knownFailure(error, [ERROR_MESSAGE.STORAGE_FULL])) return false
    storageFullPopUp()
  }
}
