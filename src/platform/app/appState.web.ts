import type { appState as phoneAppState } from './appState'

const listeners = new Set<Parameters<typeof phoneAppState.listen>[0]>()
let isLeft = false

const current = () => (isLeft || document.hidden ? 'background' : 'active')
const tell = () => {
  for (const listener of listeners) listener(current())
}

/** The app is in front while its tab is, and nothing that stands in for another app lies over it. */
export const appState: typeof phoneAppState = {
  current,
  /** A browser lets a tab go on while somebody looks at another one. */
  mayWork: () => true,
  listen(listener) {
    listeners.add(listener)
    return () => listeners.delete(listener)
  },
}

document.addEventListener('visibilitychange', tell)

/** Another app comes to the front, or this one comes back. */
export function leaveApp(isLeaving: boolean) {
  isLeft = isLeaving
  tell()
}
