/*
 * Finds the child of a Timeline, crops the photo without asking anyone and saves it as the
 * picture. Errors on the way from the file to the saved picture are reported and not thrown, so
 * the caller can go on adding.
 */
import { getCorrectImageSize } from '@/api/files/mediaFiles'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { crashReporter } from '@/platform/services/crashReporter'
import { cropAvatarByItself } from '@/screens/avatars'
import { StateHelper, store, WorkflowRunner } from '@/store'
import { changeSubjectAvatar } from '@/workflows/pictures/avatars'
import { addressOf, isTakenHere } from '@/workflows/uploads/takenPhotos'

const latestSubjects = () => WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])

/**
 * Makes the first photo of a child its picture, too, unless it has one, perhaps from another phone. Without a picture, the
 * photo is still worth adding.
 */
export async function uploadUserAvatarWithAutoCrop(photo: DeviceAsset, timelineId: string) {
  // Asks once more if no answer came; an empty list is an answer and is not asked for again.
  const subjects = (await latestSubjects()) ?? (await latestSubjects())
  const subject = subjects?.find((each) => each.timelineId === timelineId)
  if (!subject || subject.originalFilePath) return
  try {
    const localUri = await addressOf(photo)
    // A library photo carries its own dimensions, one taken here is measured from its file.
    const size = isTakenHere(photo) ? await getCorrectImageSize(localUri) : photo
    const image = await cropAvatarByItself(localUri, size)
    const avatar = await changeSubjectAvatar({ image, subject })
    // Another Timeline may have been opened during the requests, and its avatar must not be
    // replaced.
    if (avatar && 'file_path' in avatar && store.getState().timelineId === timelineId) {
      StateHelper.setIn(['avatar'], { file_path: avatar.file_path })
    }
  } catch (error) {
    crashReporter.message(`uploadUserAvatarWithAutoCrop err:${error}`, 'debug')
  }
}
