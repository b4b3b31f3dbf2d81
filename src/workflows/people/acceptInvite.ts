import { AnalyticsName } from '@/analytics/names'
import { whileSignedIn } from '@/api/session/logout'
import { persist, StateHelper, WorkflowRunner } from '@/store'
import { asCurrentSubject } from '../subjects/currentSubject'
import { dropInvite } from './waitingInvites'

interface Progress {
  onDone?(): void
  setLoading?(isLoading: boolean): void
}

/** Accepts an invitation and shows its subject. Gives nothing, or the failure in the server's words. */
export async function acceptInvite(token: string, { onDone, setLoading }: Progress = {}) {
  setLoading?.(true)
  try {
    const accepted = await whileSignedIn(WorkflowRunner.run(['media', 'acceptInvite'], { token }))
    if ('error' in accepted) return accepted
    const subject = {
      ...accepted,
      timelineId: accepted.timeline.uid,
      originalFilePath: accepted.media?.file_path ?? null,
    }
    StateHelper.setAll(asCurrentSubject(subject))
    await dropInvite(token)
    persist.flush() // the service would refuse it from now on
    WorkflowRunner.run(['analytics', 'logEvent'], {
      eventName: AnalyticsName.Invite,
      params: { action: 'accept', step: 7, subject_id: accepted.uid },
    })
    await whileSignedIn(WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated']))
    await WorkflowRunner.run(['albums', 'getAlbumsData'])
    await WorkflowRunner.run(['media', 'getAllPosts'], subject.timelineId)
    await WorkflowRunner.run(['subjects', 'getTimelineGroupList'])
    onDone?.()
  } catch {
    return undefined // nobody is there any more to see the subject
  } finally {
    setLoading?.(false)
  }
}
