import { useEffect, useRef } from 'react'
import { elementOf } from '../browser/elementOf'
import type { useDialogFocus as usePhoneDialogFocus } from './useDialogFocus'

interface OpenDialog {
  dialog: HTMLElement
  /** What had the focus when it opened. */
  opener: Element | null
  /** The dialog that was open by then. */
  below?: OpenDialog
}

const reachable = 'button:not(:disabled), input:not(:disabled), textarea, a[href], [tabindex="0"]'
const open: OpenDialog[] = []

/** Where the focus goes when a dialog closes. The menu that has opened it has often gone by then, or goes just after it. */
function placeAfter({ opener, below }: OpenDialog): Element | null {
  const isThere = !!opener?.isConnected
  if (!below) return opener
  if (open.includes(below) && below.dialog.isConnected) return isThere ? opener : below.dialog
  return isThere && !below.dialog.contains(opener) ? opener : placeAfter(below)
}

/** A tip is one large button: any press ends it, as any tap does. */
function pressWhole(dialog: HTMLElement, [control]: HTMLElement[]) {
  if (control && control.offsetHeight >= dialog.offsetHeight) control.click()
}

/** While a dialog is there the keyboard stays in it; afterwards it is back where it was. */
export const useDialogFocus: typeof usePhoneDialogFocus = (view, isOpen = true) => {
  // Asked before the dialog is there: a text field in it may take the focus at once.
  const before = useRef<Omit<OpenDialog, 'dialog'>>(null)
  if (!isOpen) before.current = null
  else before.current ??= { opener: document.activeElement, below: open.at(-1) }

  useEffect(() => {
    if (!isOpen) return
    const dialog = elementOf(view.current)
    const own: OpenDialog = { dialog, opener: null, ...before.current }

    const keepInside = (event: KeyboardEvent) => {
      if (open.at(-1) !== own) return
      const controls = [...dialog.querySelectorAll<HTMLElement>(reachable)]
      const focused = document.activeElement
      if (event.key === 'Enter' && !event.repeat && focused === dialog) pressWhole(dialog, controls)
      if (event.key !== 'Tab') return
      const isInside = focused !== dialog && dialog.contains(focused)
      if (isInside && focused !== controls.at(event.shiftKey ? 0 : -1)) return
      event.preventDefault()
      controls.at(event.shiftKey ? -1 : 0)?.focus()
    }

    const enter = () => {
      const focused = document.activeElement
      if (dialog.contains(focused) || open.at(-1) !== own) return
      if (focused !== document.body) own.opener = focused // a new screen may have come into focus meanwhile
      dialog.focus({ preventScroll: true })
    }

    open.push(own)
    addEventListener('keydown', keepInside, true) // before a text field keeps it to itself
    enter()
    // One that fades in is hidden until it begins to, and a sheet that goes may begin first.
    addEventListener('animationstart', enter, { signal: AbortSignal.timeout(1000) })
    return () => {
      removeEventListener('animationstart', enter)
      const isLast = open.at(-1) === own
      open.splice(open.indexOf(own), 1)
      removeEventListener('keydown', keepInside, true)
      const next = placeAfter(own)
      const focused = document.activeElement
      const isLeft = !focused || focused === document.body || dialog.contains(focused)
      if (isLast && isLeft && next instanceof HTMLElement) next.focus({ preventScroll: true })
    }
  }, [view, isOpen])
}
