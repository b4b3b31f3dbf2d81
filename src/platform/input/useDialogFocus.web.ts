import { useEffect, useRef } from 'react'
import { elementOf } from '../browser/elementOf'
import type { useDialogFocus as usePhoneDialogFocus } from './useDialogFocus'

interface OpenDialog {
  dialog: HTMLElement
  /** What had the focus when it opened. */
  opener: Element | null
}

const reachable = 'button:not(:disabled), input:not(:disabled), textarea, a[href], [tabindex="0"]'
const open: OpenDialog[] = []

/** A tip is one large button: any press ends it, as any tap does. */
function pressWhole(dialog: HTMLElement, [control]: HTMLElement[]) {
  if (control && control.offsetHeight >= dialog.offsetHeight) control.click()
}

/** While a dialog is there the keyboard stays in it; afterwards it is back where it was. */
export const useDialogFocus: typeof usePhoneDialogFocus = (view, isOpen = true) => {
  // Asked before the dialog is there: a text field in it may take the focus at once.
  const before = useRef<Element>(null)
  if (!isOpen) before.current = null
  else before.current ??= document.activeElement

  useEffect(() => {
    if (!isOpen) return
    const dialog = elementOf(view.current)
    const own: OpenDialog = { dialog, opener: before.current }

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
      if (dialog.contains(focused)) return
      if (focused !== document.body) own.opener = focused // a new screen may have come into focus meanwhile
      dialog.focus({ preventScroll: true })
    }

    open.push(own)
    addEventListener('keydown', keepInside, true) // before a text field keeps it to itself
    enter()
    addEventListener('animationstart', enter, { once: true }) // one that fades in is hidden until then
    return () => {
      removeEventListener('animationstart', enter)
      const place = open.indexOf(own)
      open.splice(place, 1)
      removeEventListener('keydown', keepInside, true)
      // A menu goes when it has opened another dialog. That one keeps the focus, and leads back to what had opened the menu.
      const next = open[place]
      const focused = document.activeElement
      const isLeft = !focused || focused === document.body || dialog.contains(focused)
      if (next) next.opener = own.opener
      else if (isLeft && own.opener instanceof HTMLElement) own.opener.focus({ preventScroll: true })
    }
  }, [view, isOpen])
}
