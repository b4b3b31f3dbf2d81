import { type NavigationAction, useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StateHelper, store } from '@/store'

/**
 * Asks before something that waits for its card is thrown away, whichever way somebody leaves the picker. What is left
 * behind never comes into another card.
 */
export function useDiscarding(isAsking: boolean) {
  const navigation = useNavigation()
  const isFree = useRef(false)
  const [held, setHeld] = useState<NavigationAction>()
  const losesSomething = useEffectEvent(
    () => !isFree.current && isAsking && store.getState().contentForAdding.length > 0,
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
  useEffect(() => () => StateHelper.reset('contentForAdding'), []) // not before: the screen is seen while it goes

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
