/** Milliseconds. */
const doubleTap = 350
/** Points around the finger. */
const reach = 30

let latest: PointerEvent | undefined
addEventListener(
  'pointerdown',
  (event) => {
    latest = event
  },
  true,
)

/**
 * Takes the second half of a double tap from something that has just come without any movement. It lies where the first
 * half was, and leaves the rest alone.
 */
export function takeSecondTap(place: HTMLElement) {
  if (!latest || performance.now() - latest.timeStamp > 1000) return
  const { x, y } = place.getBoundingClientRect()
  const guard = document.createElement('div')
  Object.assign(guard.style, {
    position: 'absolute',
    left: `${latest.clientX - x - reach}px`,
    top: `${latest.clientY - y - reach}px`,
    width: `${2 * reach}px`,
    height: `${2 * reach}px`,
    zIndex: '1',
  })
  place.append(guard)
  setTimeout(() => guard.remove(), doubleTap)
}
