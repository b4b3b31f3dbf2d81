import { useCallback, useRef, useState } from 'react'
import { useWhenever } from './useWhenever'

/**
 * Does one thing at a time: an impatient second tap is no second order. Gives whether something is being done.
 *
 * `purpose` is what it is done for, such as the question on screen. When that changes or its screen goes, the work isn't
 * wanted any more: whoever acts after a wait asks `isWanted` first.
 */
export function useBusy(purpose?: unknown) {
  const [isBusy, setIsBusy] = useState(false)
  const running = useRef<object>(undefined)

  const run = useCallback(async (work: (isWanted: () => boolean) => Promise<unknown>) => {
    if (running.current) return
    const own = {}
    const isWanted = () => running.current === own
    running.current = own
    setIsBusy(true)
    try {
      await work(isWanted)
    } finally {
      if (isWanted()) {
        running.current = undefined
        setIsBusy(false)
      }
    }
  }, [])

  useWhenever([purpose], () => () => {
    running.current = undefined
    setIsBusy(false)
  })
  return [isBusy, run] as const
}
