import { AppState, type AppStateStatus } from 'react-native'

/** Whether the app is in front: "active", "inactive" or "background". */
export const appState = {
  current: () => AppState.currentState,
  /** Whether what takes longer may begin. A phone stops an app soon after it has left the front. */
  mayWork: () => AppState.currentState === 'active',
  listen(listener: (state: AppStateStatus) => void) {
    const subscription = AppState.addEventListener('change', listener)
    return () => subscription.remove()
  },
}
