/*
 * Gives the subject on screen a new picture, from a default avatar or from an image of the user.
 * For an image, setImage has to come first, as setDefaultImageId starts the change at once: an id
 * takes that avatar, 0 uploads what the ref holds. After a success both subject lists are loaded
 * again.
 */
import { useRef, useState } from 'react'
import { AnalyticsName } from '@/analytics/names'
import { requestFailedPopUp } from '@/bridge/popUps'
import { useBusy } from '@/components/useBusy'
import { useUploadMediaWithPresignedUrl } from '@/screens/avatars'
import { StateHelper, store, WorkflowRunner } from '@/store'

/** A new picture for the child or pet on screen. */
export function useAvatarChange() {
  const { changeSubjectAvatar } = useUploadMediaWithPresignedUrl()
  const [isBusy, run] = useBusy()
  const [openings, setOpenings] = useState(0)
  // A ref can be read right after it was set. State would still hold the previous image until the
  // next render.
  const image = useRef('')

  async function change(defaultAvatar: string | 0) {
    const { accountSubjectsId } = store.getState()
    const picture = defaultAvatar
      ? await takeDefaultAvatar(defaultAvatar)
      : await changeSubjectAvatar({ image: image.current })
    if (!picture) return requestFailedPopUp()
    if ('error' in picture) return // which has said so
    const now = store.getState()
    // The user may have gone to another subject or a group during the request. The avatar in the
    // store then belongs to that one and must stay.
    if (now.accountSubjectsId === accountSubjectsId && !now.groupsOfSubjectsId) {
      StateHelper.setIn(['avatar'], { file_path: picture.file_path })
    }
    await WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated'])
    await WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])
  }

  return {
    /** How often the choice was opened. */
    openings,
    /** Not while the last picture is on its way. */
    choose: isBusy ? undefined : () => setOpenings((count) => count + 1),
    setImage: (chosen: string) => {
      image.current = chosen
    },
    setDefaultImageId: (id: string | 0) => void run(() => change(id)),
  }
}

async function takeDefaultAvatar(mediaUid: string) {
  // Read before the request, so the logged event describes the subject whose picture was changed,
  // even after a switch.
  const { accountSubjectsId: subject_id, baby_name: name, type: profile_type, birthday } = store.getState()
  const answer = await WorkflowRunner.run(['media', 'changeAccountSubjectAvatar'], {
    accountSubjectUid: subject_id ?? '',
    mediaUid,
  })
  if (!answer || 'error' in answer) return answer
  const about = { name, profile_type, subject_id, birthday }
  WorkflowRunner.run(['analytics', 'logEvent'], {
    eventName: AnalyticsName.Profile,
    params: { action: 'edit', info: 'change_avatar', ...about },
  })
  return answer.media
}
