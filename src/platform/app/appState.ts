import { AppState, type AppStateStatus } from 'react-native'

/** Whether the app is in front: "active", "inactive" or "background". */
export const appState = {
  current: () => AppState.currentState,
  listen(listener: (state: AppStateStatus) => void) {
    const subscription = AppState.addEventListener('change', listener)
    return () => subscription.remove()
  },
}
