import { useEffect } from 'react'
import { rootNavigate } from '@/bridge/navigation'
import { firstSubjectParams, takeUpFirstSubject } from '@/screens/onboarding/session/firstSubject'
import { ftueSteps, store } from '@/store'
import { setFTUESatus } from '@/workflows/account/firstRun'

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
  if (firstSubjectParams(store.getState()) === false || (await takeUpFirstSubject())) return
  const params = firstSubjectParams(store.getState())
  if (params !== false) rootNavigate('AddBabyPet', params)
}
