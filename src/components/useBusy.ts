import { useCallback, useRef, useState } from 'react'

/** Does one thing at a time: an impatient second tap is no second order. Gives whether something is being done. */
export function useBusy() {
  const [isBusy, setIsBusy] = useState(false)
  const isRunning = useRef(false)

  const run = useCallback(async (work: () => Promise<unknown>) => {
    if (isRunning.current) return
    isRunning.current = true
    setIsBusy(true)
    try {
      await work()
    } finally {
      isRunning.current = false
      setIsBusy(false)
    }
  }, [])

  return [isBusy, run] as const
}
