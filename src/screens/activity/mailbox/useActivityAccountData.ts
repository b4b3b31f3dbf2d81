/*
 * Supplies the mailbox screen with the entries held in the store and with the handlers that
 * reload, extend and close them. The loaders are not asked for the entries themselves; the list is
 * read through the selector. Going back marks what is unseen as seen, and a failed refresh is
 * remembered so that it can be tried again.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { checkToken } from '@/api/session/checkToken'
import { requestFailedPopUp } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { useBusy } from '@/components/useBusy'
import { useRetryOnline } from '@/components/useRetryOnline'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import { useAppState } from '@/platform/app/useAppState'
import { store, useCustomSelector, WorkflowRunner } from '@/store'
import { ACTIVITY_ITEMS_PORTION, loadMailbox, refreshMailbox } from '@/workflows/account/mailbox'
import { getAchievements } from '@/workflows/updates'

/** The entries of the mailbox, with what can be done about them. */
export function useActivityAccountData() {
  const navigation = useNavigation()
  const accountActivitiesArr = useCustomSelector((state) => state.accountActivities)
  const [refreshing, run] = useBusy()
  const isTurningPage = useRef(false)
  const [hasFailed, setHasFailed] = useState(false)
  const { params } = useRoute<RouteProp<RootParams, 'ActivitiesAccountScreen'>>()
  const appState = useAppState()

  const refresh = useStableCallback(async () => {
    // Both requests run side by side, but only the mailbox decides whether the refresh failed.
    const [isLoaded] = await Promise.all([refreshMailbox(), getAchievements()])
    setHasFailed(!isLoaded)
  })

  // An invitation runs out without a word from the server. A notification brings new parameters.
  useWhenever([appState, params, refresh], () => {
    if (appState.state === 'active') refresh()
  })
  useRetryOnline(hasFailed, refresh)

  // addListener returns its own unsubscribe function, which the effect hands on as its clean-up.
  useEffect(() => navigation.addListener('focus', () => void checkToken()), [navigation])

  useEffect(
    () =>
      navigation.addListener('beforeRemove', async () => {
        // The listener outlives many renders, so it reads the store for the current entries. An
        // empty list counts as all seen, and nothing is sent.
        if (store.getState().accountActivities.every(({ isSeen }) => isSeen)) return
        await WorkflowRunner.run(['activity', 'markActivitiesForAccountAsSeen'])
        await loadMailbox()
      }),
    [navigation],
  )

  return {
    accountActivitiesArr,
    hasFailed,
    refreshing,
    handleRefresh: useStableCallback(() => run(refresh)),
    handleOnEndReached: useStableCallback(async () => {
      const { length } = store.getState().accountActivities
      // A list shorter than one portion has no further page. The flag is a ref, so a second call
      // sees it at once, before any render. The present length serves as the offset of the next
      // page.
      if (isTurningPage.current || length < ACTIVITY_ITEMS_PORTION) return
      isTurningPage.current = true
      await loadMailbox(ACTIVITY_ITEMS_PORTION, length)
      isTurningPage.current = false
    }),
    handleCloseAccountActivity: useStableCallback(async (activityUid: string) => {
      const isClosed = await WorkflowRunner.run(['activity', 'markActivitiesForAccountAsClosedById'], activityUid)
      if (!isClosed) requestFailedPopUp()
      // The list is loaded again after a failure too, so it shows what the server holds.
      await refresh()
    }),
  }
}
