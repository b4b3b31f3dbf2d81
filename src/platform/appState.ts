import { useEffect, useState } from 'react'
import { AppState, type AppStateStatus } from 'react-native'

/** Whether the app is in front: "active", "inactive" or "background". */
export const appState = {
  current: () => AppState.currentState,
  listen(listener: (state: AppStateStatus) => void) {
    const subscription = AppState.addEventListener('change', listener)
    return () => subscription.remove()
  },
}

/** A new record on every change of the app's state, to the background too. */
export function useAppState() {
  const [record, setRecord] = useState({ state: appState.current(), isBackToForeground: false })

  useEffect(() => {
    let last = appState.current()
    return appState.listen((state) => {
      if (state === last) return
      setRecord({ state, isBackToForeground: state === 'active' })
      last = state
    })
  }, [])

  return record
}
