/*
 * Builds the dialog out of page elements and answers with the index of the pressed button: for
 * buttons "No" and "Yes", pressing "Yes" closes with 1, as on the phone.
 */
import { add, addButton, showSystemDialog } from '../browser/systemDialog'
import type { systemAlert as phoneSystemAlert } from './systemAlert'

export const systemAlert: typeof phoneSystemAlert = ({ title, message, buttons }) =>
  showSystemDialog((dialog, close) => {
    dialog.setAttribute('role', 'alertdialog')
    dialog.ariaLabel = title
    add(dialog, 'h2', title, { font: '600 18px/1.3 system-ui, sans-serif', textAlign: 'center' })
    if (message) add(dialog, 'p', message, { marginTop: '8px', textAlign: 'center' })
    add(dialog, 'div', '', { height: '12px' })
    buttons.forEach((text, i) => {
      addButton(dialog, text, () => close(i))
    })
  })
