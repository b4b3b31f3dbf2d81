/*
 * Keeps scrolling and clicks away from a drag. `hasDragged` links the listeners: a new touch
 * clears it, a move during a drag sets it, and the click after that is swallowed.
 */
import { useEffect, useEffectEvent } from 'react'
import { elementOf } from '../browser/elementOf'
import type { dragAfterHold as phoneDragAfterHold, useHeldDrag as usePhoneHeldDrag } from './heldDrag'

/** A mouse scrolls with its wheel and need not wait. */
export const dragAfterHold: typeof phoneDragAfterHold = (delay) =>
  matchMedia('(pointer: fine)').matches ? { minDistance: 6 } : { activateAfterLongPress: delay }

/** The browser would scroll with the finger, and press what it is lifted from. */
export const useHeldDrag: typeof usePhoneHeldDrag = (view, isDragging) => {
  const isHeld = useEffectEvent(isDragging)

  useEffect(() => {
    const element = elementOf(view.current)
    let hasDragged = false
    const begin = () => {
      hasDragged = false
    }
    const move = (event: Event) => {
      if (!isHeld()) return
      hasDragged = true
      if (event.cancelable) event.preventDefault()
    }
    const press = (event: Event) => {
      if (hasDragged) event.stopPropagation()
      hasDragged = false
    }
    const listening = new AbortController()
    const { signal } = listening
    // Capturing comes before the handlers of the elements inside, so the click that ends a drag
    // doesn't reach them.
    element.addEventListener('pointerdown', begin, { signal, capture: true })
    element.addEventListener('pointermove', move, { signal })
    // In a passive listener `preventDefault` does nothing, and browsers may make touch listeners
    // passive unless told otherwise.
    element.addEventListener('touchmove', move, { signal, passive: false })
    element.addEventListener('click', press, { signal, capture: true })
    return () => listening.abort()
  }, [view])
}
