/*
 * Takes the focus into a dialog before the browser paints, and wraps Tab at its ends.
 */
import { useLayoutEffect } from 'react'
import type { useDialogFocus as usePhoneDialogFocus } from './useDialogFocus'

const reachable = 'button:not(:disabled), input:not(:disabled), textarea, a[href], [tabindex="0"]'

/** While the dialog is there the keyboard stays in it; afterwards it is back where it was. */
export const useDialogFocus: typeof usePhoneDialogFocus = (view) => {
  useLayoutEffect(() => {
    const dialog = view.current as unknown as HTMLElement
    // Has to be read before the focus moves below.
    const before = document.activeElement as HTMLElement | null

    const keepInside = (event: KeyboardEvent) => {
      if (event.key !== 'Tab') return
      const controls = [...dialog.querySelectorAll<HTMLElement>(reachable)]
      // The control that Tab would leave the dialog from: the last one, or the first with Shift.
      // From any other the browser moves on by itself.
      const edge = controls.at(event.shiftKey ? 0 : -1)
      if (edge && document.activeElement !== edge && document.activeElement !== dialog) return
      event.preventDefault()
      controls.at(event.shiftKey ? -1 : 0)?.focus()
    }

    // A field inside that already has the focus keeps it.
    if (!dialog.contains(before)) dialog.focus({ preventScroll: true })
    dialog.addEventListener('keydown', keepInside)
    return () => {
      dialog.removeEventListener('keydown', keepInside)
      before?.focus({ preventScroll: true })
    }
  }, [view])
}
