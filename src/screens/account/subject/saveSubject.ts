import { AnalyticsName } from '@/analytics/names'
import type { ChosenPicture } from '@/screens/avatars'
import { type AccountSubject, store, WorkflowRunner } from '@/store'
import { changeOwnSubject } from '@/workflows/subjects/lostSubjects'
import { getUpdatedPosts, updateAlbums } from '@/workflows/updates'
import { useUploadMediaWithPresignedUrl } from '@/workflows/uploads/useUploadMediaWithPresignedUrl'

const { changeSubjectAvatar } = useUploadMediaWithPresignedUrl()

const log = ({ uid, name, type }: AccountSubject, birthdate: string, more = {}) =>
  WorkflowRunner.run(['analytics', 'logEvent'], {
    eventName: AnalyticsName.Profile,
    params: { birthdate, action: 'edit', profile_type: type, name, subject_id: uid, ...more },
  })

/** Gives whether it is saved, or nothing when somebody has been told already that the storage is full. */
export async function savePicture(subject: AccountSubject, { image, id }: ChosenPicture, birthday: string) {
  const picture = id ? await chooseAvatar(subject.uid, id) : await changeSubjectAvatar({ image, subject })
  if (!picture) return false
  if ('error' in picture) return undefined
  changeOwnSubject(subject.uid, { originalFilePath: picture.file_path })
  await log(subject, birthday, { info: 'change_avatar' })
  await WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated'])
  await WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])
  return true
}

async function chooseAvatar(accountSubjectUid: string, mediaUid: string) {
  const answer = await WorkflowRunner.run(['media', 'changeAccountSubjectAvatar'], { accountSubjectUid, mediaUid })
  return answer && 'media' in answer ? answer.media : answer
}

/** Gives whether the service has the name and the day now, also when its answer got lost. */
export async function saveNameAndDay(subject: AccountSubject, name: string, day: string) {
  const { uid, type } = subject
  const answer = await WorkflowRunner.run(['media', 'updateBirthdayDate'], { uid, type, name, birthday: day })
  if (answer) changeOwnSubject(uid, { name, birthday: answer.data.updateAccountSubjectV2.birthday })
  await WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])
  const stored = store.getState().accountSubjects.find((each) => each.uid === uid)
  if (stored?.name !== name || !isSameDay(stored.birthday, day)) return false
  log(subject, day)
  await getUpdatedPosts()
  updateAlbums() // a child who is born has other albums than one who is expected
  return true
}

export const isSameDay = (one: string, other: string) => one.slice(0, 10) === other.slice(0, 10)
