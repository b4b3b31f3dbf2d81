import { AnalyticsName } from '@/analytics/names'
import { requestFailedPopUp } from '@/bridge/popUps'
import { type AccountSubject, StateHelper, store, WorkflowRunner } from '@/store'

type NewPicture = { file_path: string | null } | { error: string }

/** Shows a child or pet with the picture that `send` brings to the server. */
export async function changeAvatar({ uid }: AccountSubject, send: () => Promise<NewPicture | undefined>) {
  const picture = await send()
  if (!picture) return requestFailedPopUp()
  if ('error' in picture) return // which has been said
  const now = store.getState()
  if (now.accountSubjectsId === uid && !now.groupsOfSubjectsId) {
    StateHelper.setIn(['avatar'], { file_path: picture.file_path })
  }
  await WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated'])
  await WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])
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
