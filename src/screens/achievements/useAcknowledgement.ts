/*
 * Reports the achievements that still await confirmation as seen when the screen is about to be
 * removed. The listener reads the store at that moment, so it needs no subscription to the list.
 */
import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { store, WorkflowRunner } from '@/store'
import { getAchievements } from '@/workflows/updates'

/** Whoever leaves the screen has heard of everything that is done. */
export function useAcknowledgement() {
  const navigation = useNavigation()

  useEffect(
    () =>
      navigation.addListener('beforeRemove', async () => {
        const awaiting = (store.getState().achievements ?? []).filter(
          ({ notifyStatus }) => notifyStatus === 'awaiting_confirmation',
        )
        if (!awaiting.length) return
        const accountAchievementUuids = awaiting.map(({ uid }) => uid)
        await WorkflowRunner.run(['achievements', 'markAchievementsAsSeen'], { accountAchievementUuids })
        // Fetched only after the marking has been answered.
        await getAchievements()
      }),
    [navigation],
  )
}
