/*
 * Loads the family's achievements into the store, claims their rewards and tells the server which
 * ones the user has seen. Only loading writes to the store; after a claim or an acknowledgement
 * the stored list stays as it was until it is loaded again. Failed requests never throw to the
 * caller but become return values, whose meaning differs between the methods.
 */
import isEqual from 'fast-deep-equal'
import { analytics } from '@/analytics/analytics'
import { AnalyticsName } from '@/analytics/names'
import { request } from '@/api/client'
import { isUnanswered } from '@/api/failures'
import { graphql } from '@/api/graphql'
import { newestAnswer } from '@/api/newestAnswer'
import { type AccountAchievement, StateHelper, store } from '@/store'

/**
 * The answer is stored as it comes, so a field left out here is missing for whoever reads
 * `achievements`.
 */
const getAccountAchievementsV3 = graphql(`
  query getAccountAchievementsV3($query: AccountAchievementsFilterGraphql!) {
    getAccountAchievementsV3(query: $query) {
      accountUid
      action
      colorCode
      description
      destinationCount
      gradient {
        colors
        locations
      }
      uid
      inviteText
      isClaimed
      isCurrent
      isDone
      name
      order
      progressCount
      rewardQuantity
      rewardType
      shareAchievementText
      thumbnail
      navigationButtonName
      navigationParams
      navigationScreenName
      notifyStatus
    }
  }
`)

const claimReward = graphql(`
  mutation claimReward($accountAchievementUid: String!) {
    claimReward(accountAchievementUid: $accountAchievementUid) {
      rewardType
      rewardQuantity
    }
  }
`)

const acknowledgeAchievementsNotifyStatus = graphql(`
  mutation acknowledgeAchievementsNotifyStatus($accountAchievementUuids: [String!]!) {
    acknowledgeAchievementsNotifyStatus(accountAchievementUuids: $accountAchievementUuids)
  }
`)

/**
 * One for the module, not one per call, so that overlapping loads share it.
 */
const keepNewest = newestAnswer()

/** What the family can reach, counted by the server. */
export const achievements = {
  /** Loads them all. Says whether they came. */
  async getAccountAchievements() {
    try {
      const ask = async () => (await request(getAccountAchievementsV3, { query: {} })).getAccountAchievementsV3
      await keepNewest(ask, (list: AccountAchievement[] | null) => {
        // An equal list is not written, so the store keeps its array. A null list leaves the old
        // one in place, and the method still returns true.
        if (list && !isEqual(list, store.getState().achievements)) StateHelper.setIn(['achievements'], list)
      })
      return true
    } catch {
      return false
    }
  },

  /** True when the gems were given, false when they were refused, and nothing when nobody knows: the answer is lost. */
  async claimReward({ accountAchievementUid, name }: { accountAchievementUid: string; name: string }) {
    try {
      const { rewardType, rewardQuantity } = (await request(claimReward, { accountAchievementUid })).claimReward
      // The name comes from the caller and serves only this event; the reward is what the server
      // says it gave.
      const params = { achievement_name: name, reward_type: rewardType, achievement_gem_value: rewardQuantity }
      analytics.logEvent({ eventName: AnalyticsName.Achievement, params })
      return true
    } catch (error) {
      return isUnanswered(error) ? undefined : false
    }
  },

  /** The user has heard that these are done. */
  async markAchievementsAsSeen({ accountAchievementUuids }: { accountAchievementUuids: string[] }) {
    try {
      const answer = await request(acknowledgeAchievementsNotifyStatus, { accountAchievementUuids })
      // A server answer of false becomes undefined, while false means that the request failed.
      return answer.acknowledgeAchievementsNotifyStatus || undefined
    } catch {
      return false
    }
  },
}
