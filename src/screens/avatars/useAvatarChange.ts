import { useRef } from 'react'
import { type AccountSubject, store } from '@/store'
import { useUploadMediaWithPresignedUrl } from '@/workflows/pictures/useUploadMediaWithPresignedUrl'
import { changeAvatar, sendDefaultAvatar } from './changeAvatar'
import { useAvatarChoice } from './useAvatarChoice'

/** A new picture for the own child or pet on screen, whoever is there by the time it is chosen. */
export function useAvatarChange() {
  const { changeSubjectAvatar } = useUploadMediaWithPresignedUrl()
  const subject = useRef<AccountSubject>(undefined)
  const { choose, flow } = useAvatarChoice(({ image, id }, isWanted) => {
    const { current: chosenFor } = subject
    if (!chosenFor) return
    const send = () =>
      id ? sendDefaultAvatar(id, chosenFor) : changeSubjectAvatar({ image, subject: chosenFor, isWanted })
    return changeAvatar(chosenFor, send, isWanted)
  })

  return {
    choose:
      choose &&
      (() => {
        const { accountSubjects, accountSubjectsId } = store.getState()
        subject.current = accountSubjects.find(({ uid }) => uid === accountSubjectsId)
        choose()
      }),
    flow,
  }
}
