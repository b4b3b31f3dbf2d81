import { useEffect, useRef } from 'react'

/** Whether something is still on screen when what was asked for there comes at last. */
export function useIsThere() {
  const isThere = useRef(true)
  useEffect(() => {
    isThere.current = true
    return () => {
      isThere.current = false
    }
  }, [])
  return isThere
}
