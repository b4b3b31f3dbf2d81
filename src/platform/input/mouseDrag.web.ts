import { useEffect } from 'react'
import { isMouse, isOnMarkableText } from '../browser/isMouse'
import type { useMouseDrag as usePhoneMouseDrag } from './mouseDrag'

/** Less than this is a press. */
const tremor = 6
/** Less than this is an unsteady hand. */
const pull = 30
/** Pages that have not moved for so long are at rest. Milliseconds. */
const pause = 100

export const useMouseDrag: typeof usePhoneMouseDrag = (pages, pageWidth) => {
  useEffect(() => {
    const row = pages.current?.getScrollableNode() as unknown as HTMLElement
    const width = () => (typeof pageWidth === 'number' ? pageWidth : row.clientWidth)
    let start: { x: number; left: number; isPulled?: boolean } | undefined

    const press = (event: PointerEvent) => {
      if (!isMouse(event) || event.button || isOnMarkableText(event)) return
      if (event.target instanceof Element && event.target.closest('[role=slider]')) return // which is pulled itself
      start = { x: event.clientX, left: row.scrollLeft }
    }
    const move = (event: PointerEvent) => {
      if (!start || !isMouse(event)) return
      if (!start.isPulled) {
        if (Math.abs(event.clientX - start.x) < tremor) return
        start.isPulled = true
        row.style.scrollSnapType = 'none'
        row.setPointerCapture(event.pointerId) // only now: what lies on the pages can be pressed, too
      }
      row.scrollLeft = start.left + start.x - event.clientX
    }
    const release = (event: PointerEvent) => {
      if (!start?.isPulled) {
        start = undefined
        return
      }
      const pulled = start.x - event.clientX
      const page = start.left / width() + (Math.abs(pulled) < pull ? 0 : Math.sign(pulled))
      start = undefined
      if (pageWidth === 'free') return
      row.scroll({ left: Math.round(page) * width(), behavior: 'smooth' })
      settle()
    }
    // The browser puts the pages in place again only when one is there. Sooner, it would jump.
    const settle = () => {
      if (!start && row.scrollLeft % width() < 1) row.style.scrollSnapType = ''
    }

    // Safari does not tell when the pages have come to rest.
    let resting: ReturnType<typeof setTimeout>
    const restLater = () => {
      clearTimeout(resting)
      resting = setTimeout(settle, pause)
    }

    const listening = new AbortController()
    const { signal } = listening
    row.addEventListener('pointerdown', press, { signal })
    row.addEventListener('pointermove', move, { signal })
    row.addEventListener('pointerup', release, { signal })
    row.addEventListener('pointercancel', release, { signal })
    if ('onscrollend' in globalThis) row.addEventListener('scrollend', settle, { signal })
    else row.addEventListener('scroll', restLater, { signal })
    return () => {
      listening.abort()
      clearTimeout(resting)
    }
  }, [pages, pageWidth])
}
