/** A browser puts its own sign where a picture can't be had. It would stay until the app has asked why, and drawn anew. */
const hide = (isHidden: boolean) => (event: Event) => {
  if (event.target instanceof HTMLImageElement) event.target.style.visibility = isHidden ? 'hidden' : ''
}
document.addEventListener('error', hide(true), true)
document.addEventListener('load', hide(false), true)
