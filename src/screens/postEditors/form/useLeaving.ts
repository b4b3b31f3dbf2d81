import { type NavigationAction, useNavigation } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'

/**
 * Keeps a screen, whichever way somebody leaves it, until they have agreed to lose their changes. What it gives as
 * `question` belongs to the dialog that asks.
 */
export function useLeaving(hasChanges: boolean, onLeave?: () => void) {
  const navigation = useNavigation()
  const isFree = useRef(false)
  const [held, setHeld] = useState<NavigationAction>()

  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        if (isFree.current || !hasChanges) return
        event.preventDefault()
        setHeld(event.data.action)
      }),
    [navigation, hasChanges],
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
        navigation.dispatch(held)
      },
    },
  }
}
