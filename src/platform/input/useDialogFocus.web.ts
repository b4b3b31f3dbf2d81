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
      if (event.key !== 'Tab' || open.at(-1) !== own) return
      const controls = [...dialog.querySelectorAll<HTMLElement>(reachable)]
      const focused = document.activeElement
      const isInside = focused !== dialog && dialog.contains(focused)
      if (isInside && focused !== controls.at(event.shiftKey ? 0 : -1)) return
      event.preventDefault()
      controls.at(event.shiftKey ? -1 : 0)?.focus()
    }

    const enter = () => {
      if (!dialog.contains(document.activeElement)) dialog.focus({ preventScroll: true })
    }

    open.push(own)
    addEventListener('keydown', keepInside, true) // before a text field keeps it to itself
    enter()
    addEventListener('animationstart', enter, { once: true }) // one that fades in is hidden until then
    return () => {
      removeEventListener('animationstart', enter)
      open.splice(open.indexOf(own), 1)
      removeEventListener('keydown', keepInside, true)
      // A menu may have opened another dialog, and goes first: that one leads back to what had opened the menu.
      const next = open.find(({ opener }) => dialog.contains(opener))
      if (next) next.opener = own.opener
      else if (own.opener instanceof HTMLElement) own.opener.focus({ preventScroll: true })
    }
  }, [view, isOpen])
}
