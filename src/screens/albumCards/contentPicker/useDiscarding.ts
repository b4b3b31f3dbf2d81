import { type NavigationAction, useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { store } from '@/store'

/**
 * Asks before something that waits for its card is thrown away, whichever way somebody leaves the picker. `isKept` tells
 * whether nothing is.
 */
export function useDiscarding(isAsking: boolean, isKept: () => boolean) {
  const navigation = useNavigation()
  const isFree = useRef(false)
  const [held, setHeld] = useState<NavigationAction>()
  const losesSomething = useEffectEvent(
    () => !isFree.current && isAsking && store.getState().contentForAdding.length > 0 && !isKept(),
  )

  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        if (!losesSomething()) return
        event.preventDefault()
        setHeld(event.data.action)
      }),
    [navigation],
  )

  /** Nothing in the picker is needed any more. */
  const setFree = () => {
    isFree.current = true
  }

  return {
    exitModal: !!held,
    stay: () => setHeld(undefined),
    setFree,
    discard() {
      setFree()
      setHeld(undefined)
      if (held) navigation.dispatch(held)
    },
  }
}
