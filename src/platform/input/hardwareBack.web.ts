const listeners: (() => boolean)[] = []
const press = () => [...listeners].reverse().some((listener) => listener())

/**
 * The browser's back button and Escape stand in for the phone's. The page gets one entry of the history ahead of itself
 * once there is something to go back from: going back lands on the entry before, and when nobody deals with the press,
 * the next one leaves the page, unless something else is pressed or opens meanwhile.
 */
export const hardwareBack = {
  listen(listener: () => boolean) {
    if (listeners.length) getAhead(false)
    else watch()
    listeners.push(listener)
    return () => {
      listeners.splice(listeners.indexOf(listener), 1)
    }
  },

  /** Something has opened, perhaps by itself, and the next press is meant for that. */
  expect: () => getAhead(false),
}

/**
 * What is noted with an entry, also for a page that is loaded anew: whether there is one behind it, and whether something
 * was pressed there. Some browsers pass over those where nothing was, and would leave the page.
 */
interface Entry {
  isAhead: true
  isSafe: boolean
}

/** Back has led to the entry before, and the page is about to return to the one ahead. */
let isReturning = false

function getAhead(isPressed: boolean) {
  if (isReturning) return
  const entry: Entry | null = history.state
  if (!entry?.isAhead || (isPressed && !entry.isSafe)) {
    history.pushState({ isAhead: true, isSafe: isPressed } satisfies Entry, '')
  }
}

let isWatching = false

function watch() {
  if (isWatching) return
  isWatching = true
  addEventListener('click', () => getAhead(true), true)
  addEventListener('popstate', () => {
    const isBack = !isReturning && !history.state?.isSafe
    isReturning = isBack // also while the listeners open and close things
    if (!isBack) return
    isReturning = press()
    if (isReturning) history.forward() // a new entry could be passed over: nothing was pressed since
  })
  // A text field keeps its keys to itself, so they are caught on their way there.
  addEventListener('keydown', ({ key, isComposing }) => key === 'Escape' && !isComposing && press(), true)
}
