import { type NavigationAction, useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'

/**
 * Keeps a screen, whichever way somebody leaves it, until they have agreed to lose their changes. What it gives as
 * `question` belongs to the dialog that asks.
 */
export function useLeaving(hasChanges: (leaving: NavigationAction) => boolean, onLeave?: () => void) {
  const navigation = useNavigation()
  const isFree = useRef(false)
  const [held, setHeld] = useState<NavigationAction>()
  const losesSomething = useEffectEvent((leaving: NavigationAction) => !isFree.current && hasChanges(leaving))

  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        if (!losesSomething(event.data.action)) return
        event.preventDefault()
        setHeld(event.data.action)
      }),
    [navigation],
  )

  const setFree = () => {
    isFree.current = true
  }

  return {
    /** The work is saved, or there is nothing left to save it to. */
    setFree,
    question: {
      stateModal: !!held,
      closeModal: () => setHeld(undefined),
      onLeave() {
        if (!held) return
        setFree()
        onLeave?.()
        setHeld(undefined)
        navigation.dispatch({ ...held, source: held.source }) // news have none, and lead on from whichever screen is seen
      },
    },
  }
}
