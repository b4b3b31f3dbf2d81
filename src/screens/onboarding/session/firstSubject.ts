import type { RootParams } from '@/bridge/routes'
import { ftueSteps, type RootState, StateHelper, store, WorkflowRunner } from '@/store'
import { trackingFTUE } from '@/workflows/account/firstRun'
import { asCurrentSubject } from '@/workflows/subjects/currentSubject'

/**
 * What the screen that makes a child or a pet is opened with for somebody who has none and whom nobody has invited:
 * where they left off, or nothing for a start. False for everybody else.
 */
export function firstSubjectParams(state: RootState): RootParams['AddBabyPet'] | false {
  const { authorized, timelineId, deepLinksQueue, ftueStatus } = state
  if (!authorized || timelineId || deepLinksQueue?.invite) return false
  if (!ftueStatus?.step || !ftueStatus.payload) return undefined
  const { step, payload } = ftueStatus
  const isAccepting = step === ftueSteps.STEP_START && payload.screenStatus === ''
  if (isAccepting) return false
  return step === ftueSteps.STEP_1 || step === ftueSteps.STEP_3 ? { step, payload } : undefined
}

/**
 * The first child may be there although the app was closed before it heard of that. Then the first run goes on with
 * it, and nobody makes it again.
 */
export async function takeUpFirstSubject() {
  const [created] = (await WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])) ?? []
  const params = firstSubjectParams(store.getState())
  if (!created || params === false) return false
  StateHelper.setAll(asCurrentSubject(created))
  if (params?.payload) trackingFTUE(ftueSteps.STEP_4, params.payload)
  return true
}
