const appName = document.title
/** Milliseconds. */
const patience = 10_000

/** Gives the focus to something that only says what is there. It draws no ring, and no keyboard opens. */
export function focusQuietly(element: HTMLElement) {
  element.tabIndex = -1
  element.style.outline = 'none'
  element.focus({ preventScroll: true })
  const focused = document.activeElement
  if (focused === element) return
  // What fades in is hidden until it begins to.
  const tryAgain = () => document.activeElement === focused && element.focus({ preventScroll: true })
  addEventListener('animationstart', tryAgain, { signal: AbortSignal.timeout(1000) })
}

/** Pages beside the one in view, and tabs that are not open, have headings, too. */
const isSeen = (heading: Element) => !heading.closest('[inert]') && (heading.checkVisibility?.() ?? true)

/**
 * Tells whoever can't see it that a screen has come: its heading gets the focus and names the page. That may take a while.
 * Until then the whole screen has the focus, unless it gives it to a field of its own, or a dialog lies above. Gives what
 * ends the wait.
 */
export function arriveAt(screen: HTMLElement, isFirst: boolean) {
  const look = () => {
    const heading = [...screen.getElementsByTagName('h1')].find(isSeen)
    const focused = document.activeElement
    const isLost = !focused || focused === document.body || focused === screen || !!focused.closest('[inert]')
    if (isLost && focused !== (heading ?? screen)) focusQuietly(heading ?? screen)
    nameThePage(isFirst ? '' : heading?.textContent)
    if (heading && screen !== document.activeElement && screen.contains(document.activeElement)) stop()
  }
  const changes = new MutationObserver(look)
  const timer = setTimeout(() => stop(), patience)
  const stop = () => {
    clearTimeout(timer)
    changes.disconnect()
    screen.removeEventListener('pointerdown', stop)
    screen.removeEventListener('keydown', stop)
  }
  changes.observe(document.body, { childList: true, subtree: true })
  screen.addEventListener('pointerdown', stop) // who acts there has found the way
  screen.addEventListener('keydown', stop)
  look()
  return stop
}

/** On a wide window the app lies in a frame, and the page is the one around it. */
export function nameThePage(heading?: string | null) {
  const page = window.frameElement?.ownerDocument ?? document
  page.title = [heading, appName].filter(Boolean).join(' · ')
}
