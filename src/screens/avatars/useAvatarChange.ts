import { useRef, useState } from 'react'
import { useBusy } from '@/components/useBusy'
import { type AccountSubject, store } from '@/store'
import { useUploadMediaWithPresignedUrl } from '@/workflows/pictures/useUploadMediaWithPresignedUrl'
import { changeAvatar, sendDefaultAvatar } from './changeAvatar'

/** A new picture for the own child or pet on screen, whoever is there by the time it is chosen. */
export function useAvatarChange() {
  const [isBusy, run] = useBusy()
  const { changeSubjectAvatar } = useUploadMediaWithPresignedUrl()
  const [openings, setOpenings] = useState(0)
  const image = useRef('')
  const subject = useRef<AccountSubject>(undefined)

  const choose = () => {
    const { accountSubjects, accountSubjectsId } = store.getState()
    subject.current = accountSubjects.find(({ uid }) => uid === accountSubjectsId)
    setOpenings((count) => count + 1)
  }

  return {
    /** How often the choice was opened. */
    openings,
    /** Not while a default avatar is on its way. The cropper waits for a photo itself. */
    choose: isBusy ? undefined : choose,
    setImage: (chosen: string) => {
      image.current = chosen
    },
    setDefaultImageId(id: string | 0, isWanted: () => boolean) {
      const { current: chosenFor } = subject
      if (!chosenFor) return
      if (id) return run(() => changeAvatar(chosenFor, () => sendDefaultAvatar(id, chosenFor)))
      const picture = { image: image.current, subject: chosenFor, isWanted }
      return changeAvatar(chosenFor, () => changeSubjectAvatar(picture), isWanted)
    },
  }
}
