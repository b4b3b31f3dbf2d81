import { useEffect, useEffectEvent } from 'react'
import { hardwareBack } from '@/platform/input/hardwareBack'

let held = 0

/** Whether something that closes with the back button, such as a dialog or a menu, lies over the screen. */
export const isBackHeld = () => held > 0

/** While it is held, the phone's back button does this, and does not leave the screen. */
export function useHardwareBack(onBack: () => void, isHeld = true) {
  const back = useEffectEvent(onBack)

  useEffect(() => {
    if (!isHeld) return
    held++
    const release = hardwareBack.listen(() => {
      back()
      return true
    })
    return () => {
      held--
      release()
    }
  }, [isHeld])
}
