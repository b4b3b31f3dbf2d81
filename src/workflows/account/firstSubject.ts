import { isSubjectBegun, rootReset } from '@/bridge/navigation'
import type { RootParams } from '@/bridge/routes'
import { ftueSteps, ownsTimeline, type RootState, StateHelper, store, WorkflowRunner } from '@/store'
import { asCurrentSubject } from '../subjects/currentSubject'
import { trackingFTUE } from './firstRun'

/**
 * What the screen that makes a child or a pet is opened with for somebody who has none and whom nobody has invited:
 * where they left off, or nothing for a start. False for everybody else.
 */
export function firstSubjectParams(state: RootState): RootParams['AddBabyPet'] | false {
  const { authorized, timelineId, deepLinksQueue, ftueStatus } = state
  if (!authorized || timelineId || deepLinksQueue?.invite) return false
  if (!ftueStatus?.step || !ftueStatus.payload) return undefined
  const { step, payload } = ftueStatus
  return step === ftueSteps.STEP_1 || step === ftueSteps.STEP_3 ? { step, payload } : undefined
}

/**
 * The first child, or one that somebody shares, may be there although the app was closed before it heard of that. Then
 * it comes on the screen, and nobody makes it again.
 */
export async function takeUpFirstSubject() {
  const [own, followed] = await Promise.all([
    WorkflowRunner.run(['subjects', 'getSubjectsPaginated']),
    WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated']),
  ])
  const subject = own?.[0] ?? followed?.[0]
  const params = firstSubjectParams(store.getState())
  if (!subject || params === false) return false
  StateHelper.setAll(asCurrentSubject(subject))
  if (own?.[0] && params?.payload) trackingFTUE(ftueSteps.STEP_4, params.payload)
  return true
}

/**
 * The same for whoever was asked to make one: with the question, its screen goes, and the Timeline comes. Who is describing
 * a child of their own goes on with that, unless it is there already.
 */
export async function showFirstSubject() {
  const isThere = await takeUpFirstSubject()
  if (isThere && (ownsTimeline()(store.getState()) || !isSubjectBegun())) rootReset('Root', { shouldFetchData: true })
  return isThere
}
