import { useCallback, useRef, useState } from 'react'

const openFor = 5000

/** One sign of an album is open at a time, and not for long. */
export function usePill() {
  const [currentPill, setCurrentPill] = useState<string | null>(null)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  const onPressPill = useCallback((postId?: string) => {
    clearTimeout(timer.current)
    setCurrentPill(postId ?? null)
    timer.current = setTimeout(() => setCurrentPill(null), openFor)
  }, [])

  return { currentPill, onPressPill }
}
