import { useEffect, useState } from 'react'

/** Milliseconds in which nobody needs to be told that something is on its way. */
export const PATIENCE = 150

/** Whether something has taken so long that it is worth a word. What is done at once does not flash. */
export function useIsLate(isWaiting: boolean) {
  const [isLate, setIsLate] = useState(false)
  useEffect(() => {
    if (!isWaiting) return setIsLate(false)
    const timer = setTimeout(() => setIsLate(true), PATIENCE)
    return () => clearTimeout(timer)
  }, [isWaiting])
  return isLate
}
