import { useIsFocused } from '@react-navigation/native'
import { useRef } from 'react'
import { requestFailedPopUp } from '@/bridge/popUps'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import { type AccountAchievement, store, useCustomSelector, WorkflowRunner } from '@/store'
import { getAchievements } from '@/workflows/updates'

/** Takes the reward of an achievement, and has it celebrated once the gems are there. */
export function useClaim(celebrate: (achievement: AccountAchievement) => void) {
  const isFocused = useIsFocused()
  const achievements = useCustomSelector((state) => state.achievements)
  /** Claims whose answer was lost, with each achievement as it was. */
  const unanswered = useRef(new Map<string, AccountAchievement>())

  // The gems may have been given all the same: as soon as the server says so, they are celebrated after all.
  useWhenever([achievements, isFocused], () => {
    if (!isFocused) return
    for (const { uid, isClaimed } of achievements ?? []) {
      const before = unanswered.current.get(uid)
      if (!before || !isClaimed) continue
      unanswered.current.delete(uid)
      celebrate(before)
      WorkflowRunner.run(['iap', 'updateMe'])
    }
  })

  return useStableCallback(async (achievement: AccountAchievement) => {
    const { uid, name } = achievement
    const answer = await WorkflowRunner.run(['achievements', 'claimReward'], { accountAchievementUid: uid, name })
    if (answer) {
      unanswered.current.delete(uid)
      celebrate(achievement)
    } else if (answer === undefined) {
      unanswered.current.set(uid, achievement)
    }
    await getAchievements() // a refused one was claimed elsewhere
    const now = store.getState().achievements?.find((each) => each.uid === uid)
    if (!answer && now && !now.isClaimed) requestFailedPopUp()
    await WorkflowRunner.run(['iap', 'updateMe'])
  })
}
