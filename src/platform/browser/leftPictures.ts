/** On an iPhone, every browser is Safari. */
export const isSafari = /^Apple/.test(navigator.vendor)

/** A browser goes on loading a picture that has left the page, and what is in view waits for it. */
new MutationObserver((changes) => {
  for (const node of changes.flatMap(({ removedNodes }) => [...removedNodes])) {
    if (!(node instanceof Element) || node.isConnected) continue
    const pictures = node instanceof HTMLImageElement ? [node] : node.querySelectorAll('img')
    for (const picture of pictures) if (!picture.complete) giveUp(picture)
  }
}).observe(document, { childList: true, subtree: true })

export function giveUp(picture: HTMLImageElement) {
  const { src } = picture
  picture.removeAttribute('src')
  // Safari goes on loading it all the same, unless the worker stops that.
  if (!isSafari || [...document.images].some((other) => other.src === src)) return
  navigator.serviceWorker?.controller?.postMessage({ type: 'left', picture: src })
}
