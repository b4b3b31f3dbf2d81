import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { youAreNotAllowedToDoPopUp } from '@/bridge/popUps'
import { may, type RightWord, store, useCustomSelector } from '@/store'

/** Leaves a screen, and says why, when what it is for is not allowed on the Timeline any more. */
export function useRightToStay(right: RightWord, timelineId?: string) {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const isKnown = useCustomSelector((state) => !!state.permissions?.[timelineId ?? state.timelineId ?? ''])
  const isHeld = useCustomSelector(may(right, timelineId))
  const hasToLeave = isFocused && isKnown && !isHeld

  useEffect(() => {
    if (!hasToLeave) return
    // Of several screens over each other, the first one says it for all.
    if (!store.getState().popUpQueue.queue.length) youAreNotAllowedToDoPopUp()
    if (navigation.canGoBack()) navigation.goBack()
  }, [hasToLeave, navigation])
}
