import { useRef, useState } from 'react'
import { knownFailure } from '@/api/failures'
import { getFileSize, preloadFileUrls } from '@/api/files/mediaFiles'
import { requestFailedPopUp, storageFullPopUp } from '@/bridge/popUps'
import { useBusy } from '@/components/useBusy'
import { AvatarChange } from '@/screens/avatars'
import { ERROR_MESSAGE, StateHelper } from '@/store'
import { useUploadMediaWithPresignedUrl } from '@/workflows/uploads/useUploadMediaWithPresignedUrl'

/** A new picture for the user. */
export function useOwnAvatarChange() {
  const { uploadAndUpdateUserAvatar } = useUploadMediaWithPresignedUrl()
  const [isBusy, run] = useBusy()
  const [openings, setOpenings] = useState(0)
  const image = useRef('')

  const change = (mediaUid: string | 0) =>
    run(async () => {
      try {
        const picture = await uploadAndUpdateUserAvatar({ image: image.current, mediaUid })
        if (!picture?.location) return requestFailedPopUp()
        const { uid: id, file_name, location: file_path } = picture
        preloadFileUrls([file_path])
        const file_size = await getFileSize(image.current)
        StateHelper.setIn(['avatarUser'], { id, file_name, file_path, file_size, isChosen: 1 })
      } catch (error) {
        if (knownFailure(error, [ERROR_MESSAGE.STORAGE_FULL])) storageFullPopUp()
        else requestFailedPopUp()
      }
    })

  return {
    choose: isBusy ? undefined : () => setOpenings((count) => count + 1),
    avatarFlow: (
      <AvatarChange
        openings={openings}
        setImage={(chosen) => {
          image.current = chosen
        }}
        setDefaultImageId={(id) => void change(id)}
      />
    ),
  }
}
