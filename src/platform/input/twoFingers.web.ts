import { useEffect } from 'react'
import type { useTwoFingers as usePhoneTwoFingers } from './twoFingers'

/** The browser would scroll with them, and end the gesture. */
export const useTwoFingers: typeof usePhoneTwoFingers = (view) => {
  useEffect(() => {
    const element = view.current as unknown as HTMLElement
    const keep = (event: TouchEvent) => {
      if (event.touches.length > 1) event.preventDefault()
    }
    element.addEventListener('touchstart', keep, { passive: false })
    return () => element.removeEventListener('touchstart', keep)
  }, [view])
}
