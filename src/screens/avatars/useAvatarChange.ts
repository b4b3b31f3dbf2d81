import { useRef, useState } from 'react'
import { useBusy } from '@/components/useBusy'
import { useUploadMediaWithPresignedUrl } from '@/workflows/uploads/useUploadMediaWithPresignedUrl'
import { changeAvatar, sendDefaultAvatar } from './changeAvatar'

/** A new picture for the child or pet on screen. */
export function useAvatarChange() {
  const { changeSubjectAvatar } = useUploadMediaWithPresignedUrl()
  const [isBusy, run] = useBusy()
  const [openings, setOpenings] = useState(0)
  const image = useRef('')

  return {
    /** How often the choice was opened. */
    openings,
    /** Not while the last picture is on its way. */
    choose: isBusy ? undefined : () => setOpenings((count) => count + 1),
    setImage: (chosen: string) => {
      image.current = chosen
    },
    setDefaultImageId(id: string | 0) {
      const send = () => (id ? sendDefaultAvatar(id) : changeSubjectAvatar({ image: image.current }))
      run(() => changeAvatar(send))
    },
  }
}
