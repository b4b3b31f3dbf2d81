import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { hardwareBack } from '@/platform/input/hardwareBack'

let held = 0

/** Whether something that closes with the back button, such as a dialog or a menu, lies over the screen. */
export const isBackHeld = () => held > 0

/**
 * While it is held, the phone's back button does this, and does not leave the screen. For what lies over all screens,
 * such as a dialog: a screen takes `useScreenBack`.
 */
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

/** The same for a screen, as long as no later one covers it: there, the button is meant for that. */
export const useScreenBack = (onBack: () => void, isHeld = true) => useHardwareBack(onBack, useIsFocused() && isHeld)
