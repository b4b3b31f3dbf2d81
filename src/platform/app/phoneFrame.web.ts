import { listOnScreen } from '../browser/listOnScreen'

const widest = 500

/**
 * On a wide window the app lives in a frame of a phone's size, a page of its own: whatever measures the window
 * measures the phone, and no sheet or toast can leave it.
 */
export function openPhoneFrame() {
  if (innerWidth <= widest || window.parent !== window) {
    document.body.style.maxWidth = `${innerWidth}px` // the app stays upright where somebody turns the phone
    beginAnewWhenNarrower()
    return false
  }
  document.body.className = 'desk'
  const phone = document.createElement('iframe')
  phone.src = location.href
  phone.title = document.title
  phone.allow = 'camera; microphone; clipboard-write; web-share'
  phone.onload = () => phone.contentWindow?.focus() // for the keyboard
  document.body.replaceChildren(phone)
  // What is in it has measured its width at the start: in a narrower window it is drawn smaller as a whole.
  addEventListener('resize', () => {
    phone.style.scale = String(Math.min(1, innerWidth / phone.offsetWidth))
  })
  // What is clicked, scrolled or dropped beside the phone is meant for it.
  addEventListener('mousedown', (event) => {
    event.preventDefault() // which would take the focus out of the frame
    phone.contentWindow?.focus()
  })
  addEventListener('wheel', ({ deltaY, ctrlKey }) => {
    if (phone.contentDocument && !ctrlKey) listOnScreen(phone.contentDocument)?.scrollBy(0, deltaY) // with it, it zooms
  })
  addEventListener('dragover', (event) => event.preventDefault())
  addEventListener('drop', (event) => {
    event.preventDefault()
    const { dataTransfer } = event
    phone.contentDocument?.body.dispatchEvent(new DragEvent('drop', { dataTransfer, bubbles: true, cancelable: true }))
  })
  return true
}

/** Larger letters, chosen in a phone's browser, make the page narrower: its right side would be cut. */
function beginAnewWhenNarrower() {
  const page = document.documentElement // pinching changes the width of the window, not that of the page
  const widthAtStart = page.clientWidth
  let whenAtRest: ReturnType<typeof setTimeout>
  addEventListener('resize', () => {
    clearTimeout(whenAtRest)
    whenAtRest = setTimeout(() => {
      if (page.clientWidth < widthAtStart - 1) location.reload()
    }, 500)
  })
}
