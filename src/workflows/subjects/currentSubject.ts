import { t } from '@/localization/translate'
import { type AccountSubject, everySubject, type FollowedSubject, type RootState, store, WorkflowRunner } from '@/store'

type Shown = Pick<AccountSubject, 'uid' | 'timelineId' | 'originalFilePath' | 'birthday' | 'type' | 'name'> &
  Partial<FollowedSubject>

/**
 * The keys that together say which subject is on screen. They are written at once, by `StateHelper.setAll`: half of
 * them would show the name of one child over the pictures of another.
 */
export const asCurrentSubject = (subject: Shown) =>
  ({
    groupsOfSubjectsId: null,
    accountSubjectsId: subject.uid,
    timelineId: subject.timelineId,
    avatar: { file_path: subject.originalFilePath },
    birthday: subject.birthday,
    type: subject.type,
    baby_name: subject.name,
    ownerName: subject.ownerName || t('ownCommentName'),
    isWithoutTimeline: false,
    invitees: subject.timelineId === store.getState().timelineId ? store.getState().invitees : null,
  }) satisfies Partial<RootState>

/**
 * Makes one of the user's own children or pets the current one, for what works only there, such as the Studio: the one
 * of that Timeline, or else the first. Gives false when there is none.
 */
export function showOwnSubject(wanted?: string | null) {
  const { accountSubjects, groupsOfSubjectsId, timelineId } = store.getState()
  const own = accountSubjects.find((subject) => subject.timelineId === (wanted ?? timelineId)) ?? accountSubjects[0]
  if (!own) return false
  if (groupsOfSubjectsId || own.timelineId !== timelineId) {
    WorkflowRunner.run(['subjects', 'switchToTimeline'], { timelineId: own.timelineId })
  }
  return true
}

/** What fresh lists have changed about the subject on screen. A group keeps its own name and picture. */
export function newsOnScreen(subjects: readonly Shown[]): Partial<RootState> {
  const { timelineId, groupsOfSubjectsId } = store.getState()
  const isCurrent = (subject: { timelineId: string }) => subject.timelineId === timelineId
  const current = subjects.find(isCurrent)
  if (!current) return {}
  const { baby_name, birthday, type, ownerName, avatar } = asCurrentSubject(current)
  if (groupsOfSubjectsId) return { birthday, type }
  // A photo that this device has just sent is shown from here until another one takes its place.
  const isSamePicture = everySubject().find(isCurrent)?.originalFilePath === current.originalFilePath
  return { baby_name, birthday, type, ownerName, ...(!isSamePicture && { avatar }) }
}
