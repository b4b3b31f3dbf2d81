import { CommonActions, type NavigationAction, useNavigation, useRoute } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { SaveResult } from '@/api/failures'

interface Leaving {
  /** Something is going on that ends when somebody leaves: they are asked, also after a refusal. */
  isAtWork?: boolean
  /** They have agreed to lose their changes. Nothing else throws away what was not saved. */
  throwAway?: () => void
}

/**
 * Keeps a screen, whichever way somebody leaves it, until they have agreed to lose their changes. What it gives as
 * `question` belongs to the dialog that asks.
 */
export function useLeaving(
  hasChanges: (leaving: NavigationAction) => boolean,
  { isAtWork = false, throwAway }: Leaving = {},
) {
  const navigation = useNavigation()
  const { name, params } = useRoute()
  const isFree = useRef(false)
  const lastSave = useRef<SaveResult>(undefined)
  const [held, setHeld] = useState<NavigationAction>()
  const asks = useEffectEvent((leaving: NavigationAction) => {
    if (isFree.current || lastSave.current === 'saved') return false
    if (!isAtWork && (lastSave.current === 'refused' || !hasChanges(leaving))) return false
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

  return {
    /**
     * To be called when a save begins, and again with how it has ended. What is saved can go, and so can who was refused:
     * they may have to make room elsewhere, and find their work again when they are back. After a failure they are asked.
     */
    noteSave(result?: SaveResult) {
      lastSave.current = result
    },
    question: {
      stateModal: !!held,
      closeModal: () => setHeld(undefined),
      onLeave() {
        if (!held) return
        isFree.current = true
        throwAway?.()
        setHeld(undefined)
        navigation.dispatch({ ...held, source: held.source }) // without one, it leads on from whichever screen is seen
      },
    },
  }
}
