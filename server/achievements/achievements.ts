/*
 * Lists a user's goals with their progress, pays gems for reached ones, stores that the news of
 * them was seen, and passes completions on to subscribers. The query first writes down what was
 * newly reached and then joins the goals with those records. A goal's uid is not stored: it is
 * built from the account and the goal's key, and both mutations build it again to find the goal.
 * Whether a reward was claimed is read from the gems table by its reason, so paying and showing
 * must form that reason in the same way.
 */
import { giveGems } from '../accounts/gems.ts'
import { listen } from '../api/listen.ts'
import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'
import type { Resolvers } from '../generated.ts'
import { badgeOf, type Goal, goals, textsOf } from './goals.ts'
import { goalsFor, noteAchievements, reachedBy } from './reach.ts'

/** What a family can reach by keeping their memories, and the gems that it earns them. */
export const achievements: Resolvers = {
  Query: {
    getAccountAchievementsV3(_, __, context) {
      const { db, user } = context
      noteAchievements(context, user.uid) // what was done before there was a goal for it
      // Has to be read after noteAchievements, so that a goal completed just now already has its
      // record and can be claimed in this very answer.
      const reached = reachedBy(db, user.uid)
      const open = goalsFor(db, user.uid)
      // A reached goal stays in the list even when the user has since lost the right it takes. A
      // goal that is neither reached nor open to them is left out.
      const shown = goals
        .filter((goal) => reached.has(goal.key) || open.includes(goal))
        .map((goal) => show(context, goal, reached.get(goal.key)))
      // What waits to be claimed comes first.
      const inOrder = [...shown.filter(isClaimable), ...shown.filter((each) => !isClaimable(each))]
      // The position is given after sorting, so the first claimable goal gets 0.
      return inOrder.map((each, order) => ({ ...each, order }))
    },
  },

  Mutation: {
    claimReward(_, { accountAchievementUid }, { db, user }) {
      // The caller's own accountUid is part of the comparison, so a uid built for another account
      // matches no goal and is refused.
      const goal = goals.find(({ key }) => accountAchievementUid === uidOf(user.accountUid, key))
      if (!goal || !reachedBy(db, user.uid).has(goal.key)) throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
      if (!giveGems(db, user.uid, reasonOf(goal), goal.gems)) throw new Refusal('The reward was claimed already')
      return { rewardType: 'gems', rewardQuantity: goal.gems }
    },

    acknowledgeAchievementsNotifyStatus(_, { accountAchievementUuids }, { db, user }) {
      // Uids that match no goal are dropped. If none is left, the update touches no row and the
      // answer is still true.
      const heard = goals.filter(({ key }) => accountAchievementUuids.includes(uidOf(user.accountUid, key)))
      db.run`
        UPDATE achievements SET isAcknowledged = 1
        WHERE userUid = ${user.uid} AND goal IN (SELECT value FROM json_each(${heard.map(({ key }) => key)}))`
      return true
    },
  },

  Subscription: {
    achievementsCompleted: listen(
      'achieved',
      () => true,
      (completed, { accountUid }) => ({ accountUid, completed }),
    ),
  },
}

const isClaimable = ({ isDone, isClaimed }: { isDone: number; isClaimed: number }) => !!isDone && !isClaimed

const uidOf = (accountUid: string, key: string) => `${accountUid} ${key}`

/** Under which the gems are given: once. */
export const reasonOf = ({ key }: Pick<Goal, 'key'>) => `achievement ${key}`

/**
 * Without a record the goal counts as not reached. With a destination of 10 and 4 done,
 * progressCount is 4, isDone 0 and isCurrent 1; once there is a record they are 10, 1 and 0, even
 * if something is deleted later.
 */
function show({ db, user, storage, origin }: Context, goal: Goal, record?: Row) {
  const { key, destination, gems, shows, colors, screen } = goal
  const { name, description, share, button } = textsOf(key, user.lang)
  const isDone = Number(!!record)
  return {
    uid: uidOf(user.accountUid, key),
    accountUid: user.accountUid,
    action: key,
    name,
    description,
    thumbnail: storage.address(origin, badgeOf(shows)),
    colorCode: colors[0],
    gradient: { colors: [...colors], locations: ['0%', '100%'] },
    // What was reached is complete for good.
    progressCount: record ? destination : goal.count(db, user.uid, destination),
    destinationCount: destination,
    isDone,
    isClaimed: Number(!!db.get`SELECT 1 FROM gems WHERE userUid = ${user.uid} AND reason = ${reasonOf(goal)}`),
    isCurrent: 1 - isDone,
    notifyStatus: record && !record.isAcknowledged ? 'awaiting_confirmation' : 'confirmed',
    rewardType: 'gems',
    rewardQuantity: gems,
    shareAchievementText: share,
    navigationScreenName: screen,
    navigationParams: goal.albums ? { id: albumsOf(db, user.uid, goal.albums) } : goal.params,
    navigationButtonName: button,
  }
}

/** The albums of these milestones on every Timeline of the user's own. */
const albumsOf = (db: Context['db'], userUid: string, milestones: readonly string[]): string[] =>
  db.all`
    SELECT albums.uid FROM albums JOIN subjects USING (timelineUid)
    WHERE userUid = ${userUid} AND albums.deletedAt IS NULL
      AND milestone IN (SELECT value FROM json_each(${milestones}))`.map(({ uid }) => uid)
