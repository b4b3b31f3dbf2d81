import { hardwareBack } from '../input/hardwareBack'
import { takeSecondTap } from './secondTap'

/**
 * Stands in for what a phone's system puts over the app. It looks plain on purpose unless it is given other looks, lies
 * over everything, and is left only by what its content offers, or by the back button where `fill` returns what that
 * does.
 */
export async function showSystemDialog<T>(
  fill: (dialog: HTMLElement, close: (result: T) => void) => (() => void) | undefined,
  looks: Partial<CSSStyleDeclaration> = {},
) {
  const frame = document.createElement('dialog')
  const plain: Partial<CSSStyleDeclaration> = {
    // Browsers lay a dialog out like this by themselves, but for Safari before iOS 15.4, which knows none.
    display: 'block',
    position: 'fixed',
    inset: '0',
    height: 'fit-content',
    margin: 'auto',
    width: 'min(300px, 80%)',
    padding: '24px',
    border: '0',
    borderRadius: '28px',
    font: '15px/1.4 system-ui, sans-serif',
    color: '#1c1b1f',
    background: '#f3edf7',
    boxShadow: '0 8px 32px #0006',
  }
  Object.assign(frame.style, plain, looks)
  frame.setAttribute('closedby', 'none')
  // For browsers that know nothing of `closedby`. Some of them close it all the same when asked twice.
  frame.oncancel = (event) => event.preventDefault()
  frame.onclose = () => frame.isConnected && frame.showModal?.()
  let leave: (() => void) | undefined
  const release = hardwareBack.listen(() => {
    leave?.()
    return true
  })
  const result = await new Promise<T>((close) => {
    leave = fill(frame, close)
    document.body.append(frame)
    frame.showModal?.()
    takeSecondTap(frame)
  })
  release()
  frame.remove()
  takeSecondTap(document.body)
  return result
}

/** Adds an element with a text and some styles. */
export function add(parent: HTMLElement, tag: string, text = '', style: Partial<CSSStyleDeclaration> = {}) {
  const element = document.createElement(tag)
  element.textContent = text
  element.dir = 'auto'
  Object.assign(element.style, { font: 'inherit', color: 'inherit', margin: '0' }, style)
  parent.append(element)
  return element
}

export function addButton(
  parent: HTMLElement,
  text: string,
  onPress: () => void,
  looks: Partial<CSSStyleDeclaration> = {},
) {
  const button = add(parent, 'button', text, {
    display: 'block',
    width: '100%',
    minHeight: '48px',
    marginTop: '8px',
    border: '0',
    borderRadius: '24px',
    fontWeight: '600',
    background: '#e2d7ee',
    cursor: 'pointer',
    ...looks,
  }) as HTMLButtonElement
  button.onclick = onPress
  return button
}
