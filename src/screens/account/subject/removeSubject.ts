/*
 * Removes a Timeline from the account, by deleting or by unfollowing it. When the workflow reports
 * no success, the lists are loaded again, and only a subject that is still in them counts as a
 * failure, which ends in a pop-up. Otherwise both ways go on to finish.
 */
import { AnalyticsName } from '@/analytics/names'
import { isOnline } from '@/bridge/connection'
import { requestFailedPopUp, unfollowErrorPopUp } from '@/bridge/popUps'
import { type AccountSubject, everySubject, WorkflowRunner } from '@/store'
import { forgetSubject } from '@/workflows/subjects/lostSubjects'
import { getUpdatedPosts } from '@/workflows/updates'

/** Deletes a child or pet with everything on its Timeline. */
export async function deleteSubject(subject: AccountSubject) {
  const { uid, name, type, birthday } = subject
  const isDeleted = await WorkflowRunner.run(['media', 'deleteAccountSubject'], { accountSubjectUid: uid })
  if (!isDeleted && (await isStillListed(subject))) return requestFailedPopUp()
  await finish(subject, { birthday, action: 'delete', profile_type: type, name })
}

/** Leaves somebody else's Timeline. */
export async function unfollowSubject(subject: AccountSubject) {
  const isLeft = await WorkflowRunner.run(['subjects', 'unfollowTimeline'], { timelineUid: subject.timelineId })
  // With a connection the message is about the unfollowing, without one about the request.
  if (!isLeft && (await isStillListed(subject))) return isOnline() ? unfollowErrorPopUp() : requestFailedPopUp()
  await finish(subject, { info: 'unfollow' })
}

/**
 * Each step waits for the one before: the subject is forgotten before the lists are loaded again,
 * and the posts come last.
 */
async function finish({ uid }: AccountSubject, params: object) {
  await WorkflowRunner.run(['analytics', 'logEvent'], {
    eventName: AnalyticsName.Profile,
    params: { ...params, subject_id: uid },
  })
  forgetSubject(uid)
  await reloadLists()
  await getUpdatedPosts()
}

/** The service may have acted although its answer got lost. */
async function isStillListed({ uid }: AccountSubject) {
  // Without this, everySubject would answer from the lists as they were before the request.
  await reloadLists()
  return everySubject().some((subject) => subject.uid === uid)
}

async function reloadLists() {
  await WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated'])
  await WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])
}
