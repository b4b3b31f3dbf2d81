/*
 * Keeps the session usable and takes a person into a subject they were invited to. Accepting runs
 * in steps through WorkflowRunner: the invitation is accepted, the subject is looked up and made
 * the current one in the store, and then its albums, posts, invitees and groups are loaded one
 * after another.
 */
import { AnalyticsName } from '@/api/analytics/names'
import { request } from '@/api/client'
import { messageOf } from '@/api/failures'
import { graphql } from '@/api/graphql'
import { crashReporter } from '@/platform/services/crashReporter'
import { StateHelper, type SubjectType, WorkflowRunner } from '@/store'
import { asCurrentSubject } from './currentSubject'

const anything = graphql(`
  query MeV4Probe {
    meV4 {
      uid
    }
  }
`)

/** Has the access token renewed, if that is due, before the person on the screen needs it. */
export async function checkToken() {
  // A failure ends here as a report, so the returned promise resolves either way.
  await request(anything).catch((error) => crashReporter.message(`checkToken error: ${messageOf(error)}`, 'error'))
}

interface Progress {
  onDone?(): void
  setLoading?(isLoading: boolean): void
}

/** Accepts an invitation and shows its subject. Gives nothing, or the failure in the server's words. */
export async function acceptInvite(token: string, { onDone, setLoading }: Progress = {}) {
  setLoading?.(true)
  try {
    const accepted = await WorkflowRunner.run(['media', 'acceptInvite'], { token })
    // Leaves through `finally` as well, so loading ends, but `onDone` is not called.
    if ('error' in accepted) return accepted
    WorkflowRunner.run(['analytics', 'logEvent'], {
      eventName: AnalyticsName.Invite,
      params: { action: 'accept', step: 7, subject_id: accepted.uid },
    })
    const followed = await WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated'])
    // When the list is missing or lacks the subject, one is built from the acceptance itself, with
    // `timelineId` taken from the nested timeline.
    const subject = followed?.find(({ uid }) => uid === accepted.uid) ?? {
      ...accepted,
      type: accepted.type as SubjectType,
      timelineId: accepted.timeline.uid,
      originalFilePath: accepted.media?.file_path ?? null,
    }
    StateHelper.setAll({ ...asCurrentSubject(subject), filterTimeline: null })
    await WorkflowRunner.run(['albums', 'getAlbumsData'])
    await WorkflowRunner.run(['media', 'getAllPosts'], subject.timelineId)
    await WorkflowRunner.run(['media', 'getInviteesData'], { localUsage: false })
    await WorkflowRunner.run(['subjects', 'getTimelineGroupList'])
    onDone?.()
  } finally {
    setLoading?.(false)
  }
}
