import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { TipNameEnum } from '@/store'
import { countTip, tipNamed } from '@/workflows/account/shownTips'

/** The screen has come in by then. */
const untilShown = 500

/**
 * The hint of the first visit, which uses it up whether or not there was a card to show it at. Whoever comes only to make
 * a card for a post is no visitor. Whoever presses something before the hint comes sees it at the next visit.
 */
export function useFoldersHint({ isPossible, isVisit }: { isPossible: boolean; isVisit: boolean }) {
  const [tip] = useState(() => tipNamed(TipNameEnum.MOMENTS_TIP_1))
  const isDue = useRef(isVisit && tip?.shownCounter === 0)
  const [showTooltip, setShowTooltip] = useState(false)

  useEffect(() => {
    if (!isPossible || !isDue.current) return
    const timer = setTimeout(() => setShowTooltip(isDue.current), untilShown)
    return () => clearTimeout(timer)
  }, [isPossible])

  const handleTooltipClose = useCallback(() => {
    setShowTooltip(false)
    if (isDue.current) countTip(tip)
    isDue.current = false
  }, [tip])
  useFocusEffect(useCallback(() => handleTooltipClose, [handleTooltipClose]))

  return {
    showTooltip,
    handleTooltipClose,
    /** For the whole screen. */
    onStartShouldSetResponderCapture() {
      if (!showTooltip) isDue.current = false
      return false
    },
  }
}
