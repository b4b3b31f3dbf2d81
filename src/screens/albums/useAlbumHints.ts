import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { useCallback, useState } from 'react'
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

/** The hints of the first visits. They hold up neither who comes for the suggestions nor who has to load the albums. */
export function useAlbumHints({ isForSuggestions, canDelete, scrollToTop }: AlbumHintsOptions) {
  const [shown, setShown] = useState<'albums' | 'cherry'>()
  const [albumsTip] = useState(() => (isForSuggestions ? undefined : tipNamed(TipNameEnum.ALBUMS_TIP_1)))

  const isFocused = useIsFocused()
  const hasAlbums = useCustomSelector((state) => !!albumSummaries()(state)?.length)

  // Once for each visit; who has left by then is not followed.
  useWhenever([isFocused, hasAlbums], () => {
    if (!isFocused || !hasAlbums || isForSuggestions || !canDelete || store.getState().isFolder) return
    const cherryTip = tipNamed(TipNameEnum.ALBUMS_TIP_CHERRY)
    const isCherryDue = cherryTip?.showAgain === 1 && cherryTip.shownCounter === 0
    const isAlbumsDue = albumsTip && tipNamed(albumsTip.alert.name)?.shownCounter === 1 // it is for the second visit
    if (!isCherryDue && !isAlbumsDue) return
    scrollToTop()
    const timer = setTimeout(() => {
      if (isCherryDue) StateHelper.setIn(['isCherryBadged'], true)
      setShown(isAlbumsDue ? 'albums' : 'cherry')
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

  useFocusEffect(
    useCallback(() => {
      const callOff = afterOpening(() => void report())
      return () => {
        callOff()
        closeAlbumsHint() // each visit counts as one showing
      }
    }, [closeAlbumsHint]),
  )

  return { shown: isFocused ? shown : undefined, closeAlbumsHint, closeCherryHint }
}

function report() {
  WorkflowRunner.run(['analytics', 'logScreenView'], { screen: Screens.Albums })
  logAppsflyerEvent(AppsflyerEvent.album)
}
