import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake'
import { useEffect, useId } from 'react'

/** Keeps the screen on while `isNeeded`. Half a minute after the last touch it would go dark, and the app to the background. */
export function useStayAwake(isNeeded: boolean) {
  const id = useId()

  useEffect(() => {
    if (!isNeeded) return
    const begun = activateKeepAwakeAsync(id)
    begun.catch(() => {}) // not every browser can
    return () => void begun.then(() => deactivateKeepAwake(id)).catch(() => {})
  }, [isNeeded, id])
}
