import { useEffect, useRef } from 'react'
import type { AnimationHandle } from '@/platform/views/AnimationView'
import { ftueSteps, StateHelper, useCustomSelector } from '@/store'

/** When the first pictures are in and the invitation step is done, the albums tab celebrates and is pointed out. */
export function useFirstRunCelebration() {
  const step = useCustomSelector((state) => state.ftueStatus?.step)
  const before = useRef<typeof step>(undefined)
  const confetti = useRef<AnimationHandle>(null)

  useEffect(() => {
    if (before.current === ftueSteps.STEP_9 && step === ftueSteps.STEP_10) {
      StateHelper.setAll({ isAlbumsTabBadged: true, isCherryBadged: true })
      confetti.current?.play()
    }
    before.current = step
  }, [step])

  return confetti
}
