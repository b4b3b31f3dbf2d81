const listeners: (() => boolean)[] = []
const press = () => [...listeners].reverse().some((listener) => listener())

/**
 * The browser's back button and Escape stand in for the phone's. The page keeps one entry of the history ahead of
 * itself: going back lands on it, and when nobody deals with the press, the next one leaves the page, unless something
 * else is pressed meanwhile.
 */
export const hardwareBack = {
  listen(listener: () => boolean) {
    if (!listeners.length) watch()
    listeners.push(listener)
    return () => {
      listeners.splice(listeners.indexOf(listener), 1)
    }
  },
}

let isWatching = false

function watch() {
  if (isWatching) return
  isWatching = true
  const getAhead = () => history.pushState(null, '')
  getAhead()
  addEventListener('popstate', () => {
    if (press()) getAhead()
    else addEventListener('click', getAhead, { once: true, capture: true })
  })
  // A text field keeps its keys to itself, so they are caught on their way there.
  addEventListener('keydown', ({ key, isComposing }) => key === 'Escape' && !isComposing && press(), true)
}
