import { AnalyticsName } from '@/analytics/names'
import { type ChosenPicture, saveSubjectPicture } from '@/screens/avatars'
import { type AccountSubject, store, WorkflowRunner } from '@/store'
import { renewOutgrownPrompts } from '@/workflows/posts/prompts'
import { changeOwnSubject } from '@/workflows/subjects/lostSubjects'
import { getUpdatedPosts, updateAlbums } from '@/workflows/updates'

const log = ({ uid, name, type }: AccountSubject, birthdate: string, more = {}) =>
  WorkflowRunner.run(['analytics', 'logEvent'], {
    eventName: AnalyticsName.Profile,
    params: { birthdate, action: 'edit', profile_type: type, name, subject_id: uid, ...more },
  })

/** Gives whether it is saved, or nothing when somebody has been told already that the storage is full. */
export async function savePicture(subject: AccountSubject, picture: ChosenPicture, birthday: string) {
  const isSaved = await saveSubjectPicture(subject, picture)
  if (isSaved) log(subject, birthday, { info: 'change_avatar' })
  return isSaved
}

/**
 * Gives whether the service has what was changed now, also when its answer got lost. It always takes a name, which may have
 * been changed on another phone meanwhile. A day that is sent counts as saved anew.
 */
export async function saveNameAndDay({ uid }: AccountSubject, changes: { name?: string; birthday?: string }) {
  const before = await loadSubject(uid)
  if (!before) return false
  const { name, birthday } = { name: before.name, birthday: before.birthday, ...changes }
  const change = { uid, type: before.type, name, birthday: changes.birthday }
  const answer = await WorkflowRunner.run(['media', 'updateBirthdayDate'], change)
  if (answer) changeOwnSubject(uid, { name, birthday: answer.data.updateAccountSubjectV2.birthday })
  await loadSubject(uid)
  const stored = store.getState().accountSubjects.find((each) => each.uid === uid)
  if (stored?.name !== name || !isSameDay(stored.birthday, birthday)) return false
  const isConfirmed = !!changes.birthday && isSameDay(before.birthday, birthday)
  if (isConfirmed && !answer) return false // the same day looks the same, whether it has arrived or not
  log(before, birthday)
  await getUpdatedPosts()
  renewOutgrownPrompts()
  updateAlbums() // a child who is born has other albums than one who is expected
  return true
}

const loadSubject = async (uid: string) =>
  (await WorkflowRunner.run(['subjects', 'getSubjectsPaginated']))?.find((subject) => subject.uid === uid)

export const isSameDay = (one: string, other: string) => one.slice(0, 10) === other.slice(0, 10)
