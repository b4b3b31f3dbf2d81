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
    /** Not while the last picture is on its way. */
    choose: isBusy ? undefined : choose,
    setImage: (chosen: string) => {
      image.current = chosen
    },
    setDefaultImageId(id: string | 0) {
      const { current: chosenFor } = subject
      if (!chosenFor) return
      const picture = { image: image.current, subject: chosenFor }
      run(() => changeAvatar(chosenFor, () => (id ? sendDefaultAvatar(id, chosenFor) : changeSubjectAvatar(picture))))
    },
  }
}
