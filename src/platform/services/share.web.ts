import { add, addButton, showSystemDialog } from '../browser/systemDialog'
import { files } from '../files'
import type { shareSheet as phoneShareSheet, ShareAnswer } from './share'

/** The browser's own sheet, or one that copies and saves where it has none or refuses to show it. */
export const shareSheet: typeof phoneShareSheet = async ({ message, title, file }) => {
  const { name = '', type = '' } = file ?? {}
  const content = file && new File([await files.read(file.address)], name, { type })
  const offer = { title, text: message, files: content && [content] }
  if (navigator.canShare?.(offer)) {
    try {
      await navigator.share(offer)
      return { success: true, dismissedAction: false }
    } catch (error) {
      if (error instanceof DOMException && error.name === 'AbortError') return { success: false, dismissedAction: true }
      // A download took so long that the tap does not count any more.
    }
  }
  return ownSheet(message, title, content)
}

/** Copying a text is no proof that it was sent; a saved file is where the person wanted it. */
const ownSheet = (message: string, title?: string, file?: File) =>
  showSystemDialog<ShareAnswer>((dialog, close) => {
    const leave = () => close({ success: false, dismissedAction: true })
    dialog.ariaLabel = 'Share'
    add(dialog, 'h2', 'Share', { font: '600 18px/1.3 system-ui, sans-serif' })
    add(dialog, 'p', message || title, {
      margin: '12px 0 8px',
      maxHeight: '40vh',
      overflow: 'auto',
      whiteSpace: 'pre-line',
      overflowWrap: 'anywhere',
      userSelect: 'text',
    })
    if (file) {
      addButton(dialog, 'Save the file', () => {
        const link = document.createElement('a')
        Object.assign(link, { href: URL.createObjectURL(file), download: file.name })
        link.click()
        setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
        close({ success: true, dismissedAction: false })
      })
    }
    if (message) {
      addButton(dialog, 'Copy the text', async () => {
        await navigator.clipboard.writeText(message).catch(() => copySelected(message, dialog))
        close({ success: false, dismissedAction: false })
      })
    }
    addButton(dialog, 'Cancel', leave)
    return leave
  })

/** Pages that were not opened over a safe connection have no clipboard of their own. */
function copySelected(text: string, dialog: HTMLElement) {
  const field = add(dialog, 'textarea', text) as HTMLTextAreaElement
  field.select()
  document.execCommand('copy')
  field.remove()
}
