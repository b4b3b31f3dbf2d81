import { useEffect, useEffectEvent } from 'react'
import { hardwareBack } from '@/platform/input/hardwareBack'

/** While it is held, the phone's back button does this, and does not leave the screen. */
export function useHardwareBack(onBack: () => void, isHeld = true) {
  const back = useEffectEvent(onBack)

  useEffect(() => {
    if (!isHeld) return
    return hardwareBack.listen(() => {
      back()
      return true
    })
  }, [isHeld])
}
