import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { youAreNotAllowedToDoPopUp } from '@/bridge/popUps'
import { may, type RightWord, store, useCustomSelector } from '@/store'

/**
 * Leaves a screen, and says why, when what it is for is not allowed on the Timeline any more. Where it is a window that
 * has to go, or something that waits to be saved, `onLost` does what is to be done instead.
 */
export function useRightToStay(right: RightWord, timelineId?: string, onLost?: () => void) {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const isKnown = useCustomSelector((state) => !!state.permissions?.[timelineId ?? state.timelineId ?? ''])
  const isHeld = useCustomSelector(may(right, timelineId))
  const hasToLeave = isFocused && isKnown && !isHeld

  const leave = useEffectEvent(() => {
    if (onLost) onLost()
    else if (navigation.canGoBack()) navigation.goBack()
  })

  useEffect(() => {
    if (!hasToLeave) return
    // Of several screens over each other, the first one says it for all.
    if (!store.getState().popUpQueue.queue.length) youAreNotAllowedToDoPopUp()
    leave()
  }, [hasToLeave])
}
