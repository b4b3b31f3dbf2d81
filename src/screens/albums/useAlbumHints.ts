import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { AppsflyerEvent, logAppsflyerEvent } from '@/analytics/attribution'
import { Screens } from '@/analytics/names'
import { useStableCallback } from '@/components/useStableCallback'
import { StateHelper, store, TipNameEnum, WorkflowRunner } from '@/store'

const untilShown = 200

const tipNamed = (name: string) => store.getState().accountTips?.find(({ alert }) => alert.name === name)

/** Tells that a hint was shown once more, and asks which ones are still to come. */
async function count(tip: ReturnType<typeof tipNamed>) {
  if (tip) {
    const shown = { showAgainFlag: 0, shouldIncrementShownCounter: 1 }
    await WorkflowRunner.run(['tooltips', 'handleAlert'], { alertId: tip.alert.uid, ...shown })
  }
  await WorkflowRunner.run(['tooltips', 'getAlertList'])
}

/** The hints of the first visits. Who comes for the suggestions is not held up by them. */
export function useAlbumHints({ isForSuggestions, canDelete }: { isForSuggestions: boolean; canDelete: boolean }) {
  const [shown, setShown] = useState<'albums' | 'cherry'>()
  const [albumsTip] = useState(() => (isForSuggestions ? undefined : tipNamed(TipNameEnum.ALBUMS_TIP_1)))

  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each visit
  useEffect(() => {
    if (isForSuggestions || !canDelete || store.getState().isFolder) return
    const cherryTip = tipNamed(TipNameEnum.ALBUMS_TIP_CHERRY)
    const isCherryDue = cherryTip?.showAgain === 1 && cherryTip.shownCounter === 0
    const isAlbumsDue = albumsTip?.shownCounter === 1 // it is for the second visit
    if (!isCherryDue && !isAlbumsDue) return
    const timer = setTimeout(() => {
      if (isCherryDue) StateHelper.setIn(['isCherryBadged'], true)
      setShown(isAlbumsDue ? 'albums' : 'cherry')
    }, untilShown)
    return () => clearTimeout(timer)
  }, [])

  const closeAlbumsHint = useStableCallback(() => {
    setShown((now) => (now === 'albums' ? undefined : now))
    count(albumsTip)
  })
  const closeCherryHint = useStableCallback(() => {
    setShown((now) => (now === 'cherry' ? undefined : now))
    count(tipNamed(TipNameEnum.ALBUMS_TIP_CHERRY))
  })

  useFocusEffect(
    useCallback(() => {
      WorkflowRunner.run(['analytics', 'logScreenView'], { screen: Screens.Albums })
      logAppsflyerEvent(AppsflyerEvent.album)
      return closeAlbumsHint // each visit counts as one showing
    }, [closeAlbumsHint]),
  )

  return { shown, closeAlbumsHint, closeCherryHint }
}
