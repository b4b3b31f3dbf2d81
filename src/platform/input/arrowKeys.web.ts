/*
 * Turns presses of the arrow keys anywhere in the window into steps while `isHeard`, except where
 * the element in focus uses these keys itself.
 */
import { useEffect, useEffectEvent } from 'react'
import type { useArrowKeys as usePhoneArrowKeys } from './arrowKeys'

const steps: Record<string, -1 | 1> = { ArrowLeft: -1, ArrowRight: 1 }
const withArrowsOfTheirOwn = 'input, textarea, [role=slider], [role=dialog], [role=dialog] *'

export const useArrowKeys: typeof usePhoneArrowKeys = (isHeard, onPress) => {
  // Calls the newest `onPress`, so that a new function at a render needs no new listener.
  const press = useEffectEvent(onPress)

  useEffect(() => {
    if (!isHeard) return
    const listen = (event: KeyboardEvent) => {
      const step = event.altKey || event.metaKey ? undefined : steps[event.key] // those go back and forward
      if (!step || (event.target as Element).matches?.(withArrowsOfTheirOwn)) return
      event.preventDefault()
      press(step)
    }
    addEventListener('keydown', listen)
    return () => removeEventListener('keydown', listen)
  }, [isHeard])
}
