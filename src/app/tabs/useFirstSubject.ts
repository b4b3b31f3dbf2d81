import { useEffect } from 'react'
import { asCurrentSubject } from '@/api/currentSubject'
import { setFTUESatus, trackingFTUE } from '@/api/media/firstRun'
import { rootNavigate } from '@/bridge/navigation'
import { ftueSteps, StateHelper, store, WorkflowRunner } from '@/store'
import { firstSubjectParams } from '../navigation/firstSubject'

/** Learns how far the first run has come, and leads who has no Timeline yet to the first child or pet. */
export function useFirstSubject() {
  useEffect(() => {
    resume()
  }, [])
}

async function resume() {
  const { timelineId, ftueStatus } = store.getState()
  if (timelineId && ftueStatus?.step === ftueSteps.STEP_END) return
  await setFTUESatus(ftueStatus).catch(() => {}) // what this phone knows has to do
  if (firstSubjectParams(store.getState()) === false) return

  // The first one may be there although the app was closed before it heard of that.
  const [created] = (await WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])) ?? []
  const params = firstSubjectParams(store.getState())
  if (params === false) return
  if (!created) return rootNavigate('AddBabyPet', params)
  StateHelper.setAll(asCurrentSubject(created))
  if (params?.payload) await trackingFTUE(ftueSteps.STEP_4, params.payload)
}
