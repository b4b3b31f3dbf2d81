import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { checkToken } from '@/api/session/checkToken'
import { useBusy } from '@/components/useBusy'
import { useStableCallback } from '@/components/useStableCallback'
import { AccountEventEnum, store, useCustomSelector, WorkflowRunner } from '@/store'

export const ACTIVITY_ITEMS_PORTION = 20

const loadMailbox = (limit = ACTIVITY_ITEMS_PORTION, skip = 0) =>
  WorkflowRunner.run(['activity', 'getEventForAccountHistory'], { types: Object.values(AccountEventEnum), limit, skip })

/** Without a limit the server gives the newest entries. */
const reload = () => loadMailbox(0)

/** The entries of the mailbox, with what can be done about them. */
export function useActivityAccountData() {
  const navigation = useNavigation()
  const accountActivitiesArr = useCustomSelector((state) => state.accountActivities)
  const [refreshing, run] = useBusy()
  const isTurningPage = useRef(false)

  useEffect(() => navigation.addListener('focus', () => void checkToken()), [navigation])

  useEffect(
    () =>
      navigation.addListener('beforeRemove', async () => {
        if (store.getState().accountActivities.every(({ isSeen }) => isSeen)) return
        await WorkflowRunner.run(['activity', 'markActivitiesForAccountAsSeen'])
        await reload()
      }),
    [navigation],
  )

  return {
    accountActivitiesArr,
    refreshing,
    handleRefresh: useStableCallback(() => run(reload)),
    handleOnEndReached: useStableCallback(async () => {
      const { length } = store.getState().accountActivities
      if (isTurningPage.current || length < ACTIVITY_ITEMS_PORTION) return
      isTurningPage.current = true
      await loadMailbox(ACTIVITY_ITEMS_PORTION, length)
      isTurningPage.current = false
    }),
    handleCloseAccountActivity: useStableCallback(async (activityUid: string) => {
      await WorkflowRunner.run(['activity', 'markActivitiesForAccountAsClosedById'], activityUid)
      await reload()
    }),
  }
}
