import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { youAreNotAllowedToDoPopUp } from '@/bridge/popUps'
import { may, type RightWord, useCustomSelector } from '@/store'

/** Leaves a screen, and says why, when what it is for is not allowed on the current Timeline any more. */
export function useRightToStay(right: RightWord) {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const isKnown = useCustomSelector(({ permissions, timelineId }) => !!permissions?.[timelineId ?? ''])
  const isHeld = useCustomSelector(may(right))
  const hasToLeave = isFocused && isKnown && !isHeld

  useEffect(() => {
    if (!hasToLeave) return
    youAreNotAllowedToDoPopUp()
    if (navigation.canGoBack()) navigation.goBack()
  }, [hasToLeave, navigation])
}
