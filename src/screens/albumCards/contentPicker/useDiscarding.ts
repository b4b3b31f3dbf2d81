import { type NavigationAction, useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { StateHelper, store } from '@/store'

/**
 * Asks before something that waits for its card is thrown away, whichever way somebody leaves the picker. What is left
 * behind never comes into another card.
 */
export function useDiscarding(isAsking: boolean) {
  const navigation = useNavigation()
  const [held, setHeld] = useState<NavigationAction>()
  const losesSomething = useEffectEvent(() => isAsking && store.getState().contentForAdding.length > 0)

  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        if (!losesSomething()) return
        event.preventDefault()
        setHeld(event.data.action)
      }),
    [navigation],
  )
  useEffect(() => () => StateHelper.reset('contentForAdding'), [])

  return {
    exitModal: !!held,
    stay: () => setHeld(undefined),
    discard() {
      StateHelper.reset('contentForAdding')
      if (held) navigation.dispatch(held)
    },
  }
}
