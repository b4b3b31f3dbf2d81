import { useEffect } from 'react'
import { elementOf } from '../browser/elementOf'
import type { useDialogFocus as usePhoneDialogFocus } from './useDialogFocus'

const reachable = 'button:not(:disabled), input:not(:disabled), textarea, a[href], [tabindex="0"]'
const open: HTMLElement[] = []

/** While a dialog is there the keyboard stays in it; afterwards it is back where it was. */
export const useDialogFocus: typeof usePhoneDialogFocus = (view, isOpen = true) => {
  useEffect(() => {
    if (!isOpen) return
    const dialog = elementOf(view.current)
    const before = document.activeElement as HTMLElement | null

    const keepInside = (event: KeyboardEvent) => {
      if (event.key !== 'Tab' || open.at(-1) !== dialog) return
      const controls = [...dialog.querySelectorAll<HTMLElement>(reachable)]
      const last = controls.at(event.shiftKey ? 0 : -1)
      const isInside = controls.includes(document.activeElement as HTMLElement)
      if (isInside && document.activeElement !== last) return
      event.preventDefault()
      controls.at(event.shiftKey ? -1 : 0)?.focus()
    }

    const enter = () => {
      if (!dialog.contains(document.activeElement)) dialog.focus({ preventScroll: true })
    }

    open.push(dialog)
    addEventListener('keydown', keepInside, true) // before a text field keeps it to itself
    enter()
    addEventListener('animationstart', enter, { once: true }) // one that fades in is hidden until then
    return () => {
      removeEventListener('animationstart', enter)
      open.splice(open.indexOf(dialog), 1)
      removeEventListener('keydown', keepInside, true)
      before?.focus({ preventScroll: true })
    }
  }, [view, isOpen])
}
