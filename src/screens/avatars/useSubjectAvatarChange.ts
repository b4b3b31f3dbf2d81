import { useRef } from 'react'
import { AnalyticsName } from '@/analytics/names'
import { type AccountSubject, store, WorkflowRunner } from '@/store'
import { saveSubjectPicture } from './subjectPicture'
import { useAvatarChange } from './useAvatarChange'

/** A new picture for the own child or pet on screen, whoever is there by the time it is chosen. */
export function useSubjectAvatarChange() {
  const subject = useRef<AccountSubject>(undefined)
  const { choose, flow } = useAvatarChange(async (picture, isWanted) => {
    const { current: chosenFor } = subject
    if (!chosenFor) return undefined
    const isSaved = await saveSubjectPicture(chosenFor, picture, isWanted)
    if (isSaved && picture.id) logDefault(chosenFor)
    return isSaved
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

/** The upload of a photo logs itself. */
function logDefault({ uid: subject_id, name, type: profile_type, birthday }: AccountSubject) {
  const about = { name, profile_type, subject_id, birthday }
  WorkflowRunner.run(['analytics', 'logEvent'], {
    eventName: AnalyticsName.Profile,
    params: { action: 'edit', info: 'change_avatar', ...about },
  })
}
