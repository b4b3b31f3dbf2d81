import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { youAreNotAllowedToDoPopUp } from '@/bridge/popUps'
import { may, type RightWord, shownPlace, store, useCustomSelector } from '@/store'

/**
 * Leaves a screen, and says why, when what it is for is not allowed on the Timeline any more. Where it is a window that
 * has to go, or something that waits to be saved, `onLost` does what is to be done instead. A screen that names no
 * Timeline is about the one that it was opened over: it goes, too, when a notification has brought another child.
 */
export function useRightToStay(right: RightWord, timelineId?: string, onLost?: () => void) {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const [opened] = useState(() => ({ timelineId: store.getState().timelineId, place: shownPlace(store.getState()) }))
  const subject = timelineId ?? opened.timelineId
  const isKnown = useCustomSelector((state) => !!state.permissions?.[subject ?? ''])
  const isHeld = useCustomSelector(may(right, subject))
  const hasToLeave = isFocused && isKnown && !isHeld
  const isElsewhere = useCustomSelector((state) => !timelineId && shownPlace(state) !== opened.place) && isFocused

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

  useEffect(() => {
    if (isElsewhere) leave()
  }, [isElsewhere])
}
