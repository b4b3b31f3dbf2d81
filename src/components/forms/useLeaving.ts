import { CommonActions, type NavigationAction, useNavigation, useRoute } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'

/**
 * Keeps a screen, whichever way somebody leaves it, until they have agreed to lose their changes. What it gives as
 * `question` belongs to the dialog that asks.
 */
export function useLeaving(hasChanges: (leaving: NavigationAction) => boolean, onLeave?: () => void) {
  const navigation = useNavigation()
  const { name, params } = useRoute()
  const isFree = useRef(false)
  const [held, setHeld] = useState<NavigationAction>()
  const asks = useEffectEvent((leaving: NavigationAction) => {
    if (isFree.current || !hasChanges(leaving)) return false
    const isSeen = navigation.isFocused()
    setHeld(isSeen ? leaving : { ...leaving, source: undefined })
    // People see what they are asked about. Whatever lay above has been asked before, or had nothing to lose.
    if (!isSeen) navigation.dispatch(CommonActions.navigate(name, params))
    return true
  })

  useEffect(
    () => navigation.addListener('beforeRemove', (event) => asks(event.data.action) && event.preventDefault()),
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
        navigation.dispatch({ ...held, source: held.source }) // without one, it leads on from whichever screen is seen
      },
    },
  }
}
