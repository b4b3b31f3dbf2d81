import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { AppsflyerEvent, logAppsflyerEvent } from '@/analytics/attribution'
import { Screens } from '@/analytics/names'
import { afterOpening } from '@/components/loading/afterOpening'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import { StateHelper, store, TipNameEnum, useCustomSelector, WorkflowRunner } from '@/store'
import { countTip, tipNamed } from '@/workflows/account/shownTips'
import { albumSummaries } from '@/workflows/albums/albumSummaries'

const untilShown = 200

interface AlbumHintsOptions {
  isForSuggestions: boolean
  canDelete: boolean
  /** Brings on screen what the hints point to. */
  scrollToTop: () => void
}

/**
 * The hints of the first visits. They hold up neither who comes for the suggestions nor who has to load the albums. Whoever
 * presses something before a hint comes sees it at the next visit.
 */
export function useAlbumHints({ isForSuggestions, canDelete, scrollToTop }: AlbumHintsOptions) {
  const [shown, setShown] = useState<'albums' | 'cherry'>()
  const [albumsTip] = useState(() => (isForSuggestions ? undefined : tipNamed(TipNameEnum.ALBUMS_TIP_1)))

  const isCalledOff = useRef(false)
  /** It is for the second visit. */
  const isAlbumsDue = () => !!albumsTip && tipNamed(albumsTip.alert.name)?.shownCounter === 1

  const isFocused = useIsFocused()
  const hasAlbums = useCustomSelector((state) => !!albumSummaries()(state)?.length)

  // Once for each visit; who has left by then is not followed.
  useWhenever([isFocused, hasAlbums], () => {
    if (!isFocused || !hasAlbums || isForSuggestions || !canDelete || store.getState().isFolder) return
    const cherryTip = tipNamed(TipNameEnum.ALBUMS_TIP_CHERRY)
    const isCherryDue = cherryTip?.showAgain === 1 && cherryTip.shownCounter === 0
    if (isCalledOff.current || (!isCherryDue && !isAlbumsDue())) return
    scrollToTop()
    const timer = setTimeout(() => {
      if (isCalledOff.current) return
      if (isCherryDue) StateHelper.setIn(['isCherryBadged'], true)
      setShown(isAlbumsDue() ? 'albums' : 'cherry')
    }, untilShown)
    return () => clearTimeout(timer)
  })

  const closeAlbumsHint = useStableCallback(() => {
    setShown((now) => (now === 'albums' ? undefined : now))
    countTip(albumsTip)
  })
  const closeCherryHint = useStableCallback(() => {
    setShown((now) => (now === 'cherry' ? undefined : now))
    countTip(tipNamed(TipNameEnum.ALBUMS_TIP_CHERRY))
  })
  /** Each visit counts as one showing, unless its hint was called off. */
  const endVisit = useStableCallback(() => {
    if (!isCalledOff.current || !isAlbumsDue()) closeAlbumsHint()
    isCalledOff.current = false
  })

  useFocusEffect(
    useCallback(() => {
      const callOff = afterOpening(() => void report())
      return () => {
        callOff()
        endVisit()
      }
    }, [endVisit]),
  )

  return {
    shown: isFocused ? shown : undefined,
    closeAlbumsHint,
    closeCherryHint,
    /** For the whole screen. */
    onStartShouldSetResponderCapture() {
      if (!shown) isCalledOff.current = true
      return false
    },
  }
}

function report() {
  WorkflowRunner.run(['analytics', 'logScreenView'], { screen: Screens.Albums })
  logAppsflyerEvent(AppsflyerEvent.album)
}
