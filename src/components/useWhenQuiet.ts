import { useEffect, useEffectEvent } from 'react'
import { isBackHeld } from './navigation/useHardwareBack'
import { openSheets } from './sheets/openSheets'

/** Acts once nothing has lain over the screen for a while: no sheet, no dialog, no menu. */
export function useWhenQuiet(isWanted: boolean, quietTime: number, act: () => void) {
  const run = useEffectEvent(act)

  useEffect(() => {
    if (!isWanted) return
    let quietSince = Date.now()
    const look = () => {
      if (openSheets.size || isBackHeld()) quietSince = Date.now() + 1
      if (Date.now() - quietSince < quietTime) return
      clearInterval(timer)
      run()
    }
    const timer = setInterval(look, 250)
    look()
    return () => clearInterval(timer)
  }, [isWanted, quietTime])
}
