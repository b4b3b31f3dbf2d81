import { useEffect, useState } from 'react'
import { appState } from './appState'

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
