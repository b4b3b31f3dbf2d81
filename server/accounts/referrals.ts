import type { Context } from '../context.ts'
import type { Database } from '../data/database.ts'
import { giveGems } from './gems.ts'

/** What a friend earns who comes by somebody's link, and what all of them can earn together. */
export const rewardForReferralGems = 5
export const maxReferralRewardGems = 25

/**
 * A referral as it is kept: the code of the account that made the link, or else fields between colons. A partner's code
 * is the third of them.
 */
export function referralOf(db: Database, token?: string | null) {
  if (!token || token.includes(':')) return token
  return db.get`SELECT 1 FROM users WHERE referralCode = ${token}` ? token : `::${token}`
}

/** Thanks whoever recommended the app, once for each friend who has made a Timeline, and no further than the maximum. */
export function rewardReferral({ db, events, user }: Pick<Context, 'db' | 'events' | 'user'>) {
  const sender = db.get`SELECT uid FROM users WHERE referralCode = ${user.referredBy}`
  if (!sender) return
  const earned = db.get`
    SELECT coalesce(sum(amount), 0) AS gems FROM gems WHERE userUid = ${sender.uid} AND reason LIKE 'friend %'`
  if (earned?.gems + rewardForReferralGems > maxReferralRewardGems) return
  const reason = `friend ${user.uid}`
  if (giveGems(db, sender.uid, reason, rewardForReferralGems)) events.publish(sender.uid, 'mailed', reason)
}

/** The friends who have earned somebody gems, for as long as they are there. */
export const rewardingFriends = (db: Database, userUid: string) => db.all`
  SELECT reason, amount, gems.createdAt, users.uid, nickname, mediaUid
  FROM gems JOIN users ON reason = 'friend ' || users.uid WHERE userUid = ${userUid}`
