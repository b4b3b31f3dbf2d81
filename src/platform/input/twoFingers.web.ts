import { useEffect } from 'react'
import { elementOf } from '../browser/elementOf'
import type { useTwoFingers as usePhoneTwoFingers } from './twoFingers'

// The gestures would keep a single finger, too, and write so into the view with each of their changes.
const style = document.createElement('style')
style.textContent = '[data-two-fingers] { touch-action: pan-x !important }'
document.head.append(style)

export const useTwoFingers: typeof usePhoneTwoFingers = (view) => {
  useEffect(() => {
    const element = elementOf(view.current)
    // The browser would scroll with them, and end the gesture.
    const keep = (event: TouchEvent) => {
      if (event.touches.length > 1) event.preventDefault()
    }
    element.dataset.twoFingers = ''
    element.addEventListener('touchstart', keep, { passive: false })
    return () => element.removeEventListener('touchstart', keep)
  }, [view])
}
