import { useEffect, useEffectEvent } from 'react'
import { elementOf } from '../browser/elementOf'
import type { useWheel as usePhoneWheel } from './wheel'

export const useWheel: typeof usePhoneWheel = (view, onTurn) => {
  const turn = useEffectEvent(onTurn)

  useEffect(() => {
    const element = elementOf(view.current)
    const listen = (event: WheelEvent) => {
      if (Math.abs(event.deltaX) > Math.abs(event.deltaY)) return // that turns pages
      event.preventDefault() // or the page itself would grow
      const { left, top } = element.getBoundingClientRect()
      const lines = event.deltaMode ? 30 : 1
      // A pinch on a touch pad arrives as small turns with the control key.
      const nearer = (-event.deltaY * lines * (event.ctrlKey ? 10 : 1)) / 800
      turn({ nearer, x: event.clientX - left, y: event.clientY - top })
    }
    element.addEventListener('wheel', listen, { passive: false })
    return () => element.removeEventListener('wheel', listen)
  }, [view])
}
