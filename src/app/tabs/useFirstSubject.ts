import { useEffect } from 'react'
import { setFTUESatus } from '@/api/media/firstRun'
import { rootNavigate } from '@/bridge/navigation'
import { ftueSteps, store } from '@/store'

/** Somebody without a Timeline goes on making the first one, also after a restart or on another phone. */
export function useFirstSubject() {
  useEffect(() => {
    resume()
  }, [])
}

async function resume() {
  const { timelineId, ftueStatus, deepLinksQueue } = store.getState()
  if (timelineId || deepLinksQueue?.invite) return
  const { step, payload } = await setFTUESatus(ftueStatus).catch(() => ({ step: null, payload: null }))
  if (step === ftueSteps.STEP_START) return // an invitation leads on
  const isBegun = step === ftueSteps.STEP_1 || step === ftueSteps.STEP_3
  rootNavigate('AddBabyPet', isBegun && payload ? { step, payload } : undefined)
}
