import { ink, white } from '@/assets/palette'
import { add, addButton, showSystemDialog } from '../browser/systemDialog'
import { copyText } from '../device/clipboard.web'
import { files } from '../files'
import { hasRealKeyboard } from '../input/keyboard.web'
import { withFallback } from '../text/fontFallback.web'
import type { shareSheet as phoneShareSheet, ShareAnswer, SharedContent } from './share'

/**
 * The browser's own sheet, or one that copies and saves where it has none or refuses to show it. That one comes first on a
 * computer, whose own sheet saves no file.
 */
export const shareSheet: typeof phoneShareSheet = async ({ message, title, file, words, isWanted }) => {
  const { name = '', type = '' } = file ?? {}
  const content = file && new File([await files.read(file.address)], name, { type })
  if (!isWanted()) return null
  const offer = { title, text: message, files: content && [content] }
  const canShare = !!navigator.canShare?.(offer)
  const answer = canShare && !hasRealKeyboard() ? await offerToApps(offer) : undefined
  if (typeof answer === 'object') return answer
  return ownSheet(message || title, !!message, words, content, canShare && answer !== 'none' ? offer : undefined)
}

/** Opens the browser's own sheet. A film can take so long to arrive that the tap which asked for it no longer counts. */
async function offerToApps(offer: ShareData): Promise<ShareAnswer | 'tapIsOld' | 'none'> {
  try {
    await navigator.share(offer)
    return { success: true, dismissedAction: false }
  } catch (error) {
    const name = error instanceof DOMException ? error.name : ''
    if (name === 'AbortError') return { success: false, dismissedAction: true }
    return name === 'NotAllowedError' ? 'tapIsOld' : 'none'
  }
}

/** Copying a text is no proof that it was sent; a saved file is where the person wanted it. */
const ownSheet = (
  text = '',
  canBeCopied: boolean,
  words: SharedContent['words'],
  file?: File,
  /** What the browser's sheet takes as soon as somebody taps. */
  forApps?: ShareData,
) =>
  showSystemDialog<ShareAnswer>((dialog, close) => {
    const leave = () => close({ success: false, dismissedAction: true })
    dialog.ariaLabel = words.title
    add(dialog, 'h2', words.title, { font: `18px/1.3 ${withFallback('MontserratBold')}` })
    const shown = add(dialog, 'p', text, {
      margin: '12px 0 8px',
      maxHeight: '40vh',
      overflow: 'auto',
      whiteSpace: 'pre-line',
      overflowWrap: 'anywhere',
      userSelect: 'text',
    })
    if (forApps) {
      const share = async () => {
        toApps.disabled = true
        const answer = await offerToApps(forApps)
        if (typeof answer !== 'string') return close(answer)
        toApps.remove() // the other ways are left
      }
      const toApps = addButton(dialog, words.title, share, button)
    }
    if (file) {
      const save = () => {
        const link = document.createElement('a')
        Object.assign(link, { href: URL.createObjectURL(file), download: file.name })
        link.click()
        setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
        close({ success: true, dismissedAction: false })
      }
      addButton(dialog, words.save, save, button)
    }
    if (canBeCopied) {
      const copy = async () => {
        try {
          await copyText(text, dialog)
          close({ success: false, dismissedAction: false })
        } catch {
          getSelection()?.selectAllChildren(shown) // to be copied by hand
        }
      }
      addButton(dialog, words.copy, copy, button)
    }
    addButton(dialog, words.cancel, leave, { ...button, background: 'none' })
    return leave
  }, looks)

const button = { font: `16px/1.3 ${withFallback('MontserratSemiBold')}`, background: '#D6C0D6' }
const looks = {
  font: `15px/1.5 ${withFallback('MontserratMedium')}`,
  color: ink,
  background: white,
  borderRadius: '20px',
}
