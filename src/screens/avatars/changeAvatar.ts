import { AnalyticsName } from '@/analytics/names'
import { requestFailedPopUp } from '@/bridge/popUps'
import { type AccountSubject, WorkflowRunner } from '@/store'
import { changeOwnSubject } from '@/workflows/subjects/lostSubjects'

type NewPicture = { file_path: string | null } | { error: string }

/** Shows a child or pet with the picture that `send` brings to the server. Gives whether it is there. */
export async function changeAvatar(
  { uid }: AccountSubject,
  send: () => Promise<NewPicture | undefined>,
  isWanted = () => true,
): Promise<boolean> {
  const picture = await send()
  if (!picture && isWanted()) requestFailedPopUp()
  if (!picture || 'error' in picture) return false // which has been said
  changeOwnSubject(uid, { originalFilePath: picture.file_path })
  WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated'])
  WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])
  return true
}

/** One of the pictures that the service offers. */
export async function sendDefaultAvatar(mediaUid: string, subject: AccountSubject) {
  const { uid: subject_id, name, type: profile_type, birthday } = subject
  const answer = await WorkflowRunner.run(['media', 'changeAccountSubjectAvatar'], {
    accountSubjectUid: subject_id,
    mediaUid,
  })
  if (!answer || 'error' in answer) return answer || undefined
  const about = { name, profile_type, subject_id, birthday }
  WorkflowRunner.run(['analytics', 'logEvent'], {
    eventName: AnalyticsName.Profile,
    params: { action: 'edit', info: 'change_avatar', ...about },
  })
  return answer.media ?? undefined
}
