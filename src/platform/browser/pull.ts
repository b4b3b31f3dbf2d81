import { isMouse, isOnMarkableText } from './isMouse'

interface PullListener {
  /** Whether a pull can begin upwards, too. */
  canRise(): boolean
  /** How far the finger is below where it began; negative above it. */
  onMove(distance: number): void
  /** The finger is up. The speed is in points a millisecond, and negative on the way up. */
  onEnd(speed: number): void
}

const slop = 6

/**
 * Lets a finger, a pen or the mouse pull an element down or up. A gesture that goes sideways, and one that begins where
 * something can still be scrolled back, stays with what it touches. What scrolls by itself is only watched: it would
 * wait for the script at each touch.
 */
export function watchPull(
  element: HTMLElement,
  { canRise, onMove, onEnd }: PullListener,
  { isOnlyWatched = false } = {},
) {
  let start: { x: number; y: number } | undefined
  let isPulling = false
  let last = { y: 0, time: 0, speed: 0 }

  const begin = (target: EventTarget | null, x: number, y: number) => {
    isPulling = false
    start = canPull(target as Element, element) ? { x, y } : undefined
  }
  const move = (event: Event, x: number, y: number) => {
    if (!start) return
    const down = y - start.y
    if (!isPulling) {
      if (Math.hypot(x - start.x, down) < slop) return
      if (Math.abs(down) < Math.abs(x - start.x) || (down < 0 && !canRise())) {
        start = undefined
        return
      }
      isPulling = true
      last = { y, time: event.timeStamp, speed: 0 }
    }
    if (event.cancelable && !isOnlyWatched) event.preventDefault()
    const time = event.timeStamp
    if (time > last.time) last = { y, time, speed: (y - last.y) / (time - last.time) }
    onMove(down)
  }
  const end = (event: Event) => {
    if (start && isPulling) {
      const isAtRest = event.timeStamp - last.time > 80
      onEnd(isAtRest ? 0 : last.speed)
      swallowClick()
    }
    start = undefined
  }

  const leave = new AbortController()
  const { signal } = leave
  const finger = ({ touches: [touch] }: TouchEvent) => [touch?.clientX ?? 0, touch?.clientY ?? 0] as const
  element.addEventListener('touchstart', (event) => begin(event.target, ...finger(event)), { passive: true, signal })
  element.addEventListener('touchmove', (event) => move(event, ...finger(event)), { passive: isOnlyWatched, signal })
  element.addEventListener('touchend', end, { signal })
  element.addEventListener('touchcancel', end, { signal })
  // Buttons that are disabled tell nobody of a mouse's own events, and a pull can begin and end on them.
  const withMouse = (act: (event: PointerEvent) => void) => (event: PointerEvent) => isMouse(event) && act(event)
  element.addEventListener(
    'pointerdown',
    withMouse((event) => {
      if (event.button === 0 && !isOnMarkableText(event)) begin(event.target, event.clientX, event.clientY)
    }),
    { signal },
  )
  addEventListener(
    'pointermove',
    withMouse((event) => move(event, event.clientX, event.clientY)),
    { signal },
  )
  for (const type of ['pointerup', 'pointercancel'] as const) addEventListener(type, withMouse(end), { signal })
  return () => leave.abort()
}

function canPull(target: Element, within: Element) {
  if (target.closest('input, textarea')) return false
  for (let each: Element | null = target; each && each !== within; each = each.parentElement) {
    if (each.scrollTop > 0) return false
  }
  return true
}

/** A pull that ends over a button does not press it. */
function swallowClick() {
  const swallow = (event: Event) => event.stopPropagation()
  addEventListener('click', swallow, { capture: true, once: true })
  setTimeout(() => removeEventListener('click', swallow, { capture: true }))
}
