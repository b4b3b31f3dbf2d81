import { may, type RootState } from '@/store'

/** The openings of the app at which parents are reminded that nobody follows their child. */
const occasions = [3, 7, 13, 17, 22, 30]

/** Whether the Timeline on screen is one that its parents could share, and share with nobody. */
export function isReminderDue(state: RootState) {
  const { sessionCount, ftueStatus, groupsOfSubjectsId, timelineMultipleDeleteInitialPost, invitees } = state
  if (!occasions.includes(sessionCount) || !ftueStatus?.payload?.ftueIsCompleted) return false
  if (groupsOfSubjectsId || timelineMultipleDeleteInitialPost || !may('create_invitee')(state)) return false
  return !!invitees && !invitees.acceptedInvitees.length && invitees.pendingInvitees.every(({ isExpired }) => isExpired)
}
