/*
 * Gathers a user's mailbox and answers the queries, mutations and subscription about it. No list
 * of entries is stored: entriesOf builds them anew from five sources at each call, adds the marks
 * of the user and sorts them, newest first. Reading a page, marking all as seen and looking up one
 * published uid all go through it. Marks are tied to entries by activityUid alone, so a source has
 * to give the same thing the same activityUid each time.
 */
import { AccountEventEnum } from '../../src/store/types/activity.ts'
import { rewardingFriends } from '../accounts/referrals.ts'
import { listen } from '../api/listen.ts'
import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import { type Rule, signedIn } from '../api/rules.ts'
import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'
import { recommendationsInMailbox } from '../discover/recommendations.ts'
import type { Resolvers } from '../generated.ts'
import { pictureOf } from '../media/pictures.ts'
import { permissionsOf } from '../subjects/permissions.ts'
import { now } from '../time.ts'
import { marksOf } from './happenings.ts'
import { sendLove, showSticker, stickers } from './love.ts'
import { markAsSeen } from './timelineActivities.ts'

const usualPage = 20

/** What concerns the account itself: love, friends who came by its link, invitations that ran out, products and us. */
export const mailbox: Resolvers = {
  Query: {
    getEventForAccountHistory(_, { queryData: { types, limit, skip } }, context) {
      // Filtering comes before slicing, so that skip and limit count what the user gets to see and
      // a page is not shortened by closed entries.
      const entries = entriesOf(context).filter(({ eventType, isClosed }) => types.includes(eventType) && !isClosed)
      // A limit of 0 or none means the usual page: with skip 20 and no limit, the entries 21 to 40
      // are given.
      return entries.slice(skip, skip + (limit || usualPage))
    },

    // Here ?? replaces nothing but null and undefined, so a take of 0 gives an empty list, unlike
    // the limit above, where 0 means the usual page.
    getLoveAnimations: (_, { query }, context) =>
      stickers.slice(query.skip ?? 0, (query.skip ?? 0) + (query.take ?? stickers.length)).map(showSticker(context)),
  },

  Mutation: {
    markActivitiesForAccountAsSeenById: (_, { activities }, context) => markAsSeen(context, activities),
    markAllActivitiesForAccountAsSeen: (_, __, context) =>
      markAsSeen(
        context,
        entriesOf(context).map(({ activityUid }) => activityUid),
      ),
    markActivitiesForAccountAsClosedById(_, { activities }, { db, user }) {
      // One row holds both marks: that it exists means seen, and isClosed means closed. An entry
      // seen earlier has a row already, which has to be replaced for the closing to be kept.
      for (const uid of activities) db.run`INSERT OR REPLACE INTO activityMarks VALUES (${user.uid}, ${uid}, 1)`
      return activities.map((uid) => ({ uid, id: uid, isSeen: 1, isClosed: 1 }))
    },
    sendLove: (_, { inputData }, context) => sendLove(context, inputData),
  },

  Subscription: {
    newActivityForAccountFired: listen(
      'mailed',
      (uid, _, context) => !!entryOf(context, uid),
      (uid, _, context) => entryOf(context, uid),
    ),
  },
}

/** Everybody has a mailbox of their own. */
export const ownsMailbox: Rule<{ accountUid: string }> = (args, context) => {
  signedIn(args, context)
  if (args.accountUid !== context.user.accountUid) throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
}

/**
 * Searches the user's own entries, so the uid of somebody else's love finds nothing and the
 * subscription stays silent. It runs twice for an event that is delivered, once to decide and once
 * to show.
 */
const entryOf = (context: Context, uid: string) => entriesOf(context).find(({ activityUid }) => activityUid === uid)

function entriesOf(context: Context): Row[] {
  const { user } = context
  const marks = marksOf(context)
  return [
    ...loveFor(context),
    ...expiredInvitations(context),
    ...friendsWhoJoined(context),
    ...recommendationsInMailbox(context),
    ...wishForFeedback(context),
  ]
    .map((entry: Row) => ({
      ...entry,
      accountUid: user.accountUid,
      isSeen: Number(marks.has(entry.activityUid)),
      isClosed: marks.get(entry.activityUid),
    }))
    .sort((a: Row, b: Row) => b.created_at.localeCompare(a.created_at))
}

/**
 * In each row mediaUid and nickname are those of the sender, which is why the row itself can be
 * given to pictureOf.
 */
const loveFor = (context: Context): Row[] =>
  context.db.all`
    SELECT loveMessages.*, nickname, mediaUid FROM loveMessages JOIN users ON users.uid = senderUid
    WHERE userUid = ${context.user.uid}`.map((message) => {
    const sticker = stickers.find(({ id }) => id === message.stickerId)
    // Love whose sticker is not in the list keeps its sender and moment, and just lacks texts,
    // colour and animation.
    const { animationUrl, colorCode, title, description } = sticker ? showSticker(context)(sticker) : ({} as Row)
    return {
      activityUid: message.uid,
      eventType: AccountEventEnum.SEND_LOVE,
      created_at: message.createdAt,
      publisherUid: message.senderUid,
      publisherNickname: message.nickname,
      publisherAvatarUri: pictureOf(message, null, context)?.file_path,
      subjectName: message.subjectName,
      loveAnimationUrl: animationUrl,
      loveColorCode: colorCode,
      loveTitle: title,
      loveDescription: description,
    }
  })

const friendsWhoJoined = (context: Context): Row[] =>
  rewardingFriends(context.db, context.user.uid).map((friend) => ({
    activityUid: friend.reason,
    eventType: AccountEventEnum.REFERAL_JOIN,
    created_at: friend.createdAt,
    publisherUid: friend.uid,
    publisherNickname: friend.nickname,
    publisherAvatarUri: pictureOf(friend, null, context)?.file_path,
    gemsEarned: friend.amount,
  }))

/** Whoever sent an invitation is told that its link has run out, until it is accepted or taken back. */
function expiredInvitations(context: Context): Row[] {
  const { db, user } = context
  const granted = permissionsOf(db, user.uid)
  // Taken once, so that the query and the check of hasExpired below judge by the same moment.
  const time = now()
  return db.all`
    SELECT invitees.*, subjects.name AS subjectName, subjects.mediaUid FROM invitees JOIN subjects USING (timelineUid)
    WHERE createdBy = ${user.uid} AND confirmedAt IS NULL AND (expiresAt < ${time} OR expiredAt IS NOT NULL)`
    .filter(({ timelineUid }) => granted[timelineUid]?.includes('create_invitee'))
    .map((invitee) => {
      // A row gets here because its link has run out now, or because expiredAt is set although the
      // present link still holds. The first case goes by expiresAt and has the status 'expired';
      // the second goes by expiredAt and takes its status from renewal.
      const hasExpired = invitee.expiresAt < time
      const expiredAt = hasExpired ? invitee.expiresAt : invitee.expiredAt
      // The moment is part of the uid, so an invitation that runs out a second time is a new
      // entry, unseen and open, even if the first was closed.
      return {
        activityUid: `expired ${invitee.uid} ${expiredAt}`,
        eventType: AccountEventEnum.INVITEE_EXPIRED,
        created_at: expiredAt,
        activityCoverUri: pictureOf(invitee, null, context)?.file_path,
        subjectName: invitee.subjectName,
        inviteeUid: invitee.uid,
        inviteeName: invitee.name,
        expiredInviteeStatus: hasExpired ? 'expired' : invitee.renewal,
      }
    })
}

/** Whoever has kept memories of their own for a week knows the app well enough to say how they like it, once. */
function wishForFeedback({ db, user, settings }: Context): Row[] {
  // A day lasts as long as the settings say: with daySeconds at 86400, this is 604,800,000 ms
  // after the user was created. It is also the entry's created_at, so its place in the mailbox
  // does not move.
  const askedAt = new Date(Date.parse(user.createdAt) + 7 * settings.daySeconds * 1000).toISOString()
  if (askedAt > now()) return []
  const hasMemories = db.get`
    SELECT 1 FROM posts JOIN subjects USING (timelineUid)
    WHERE subjects.userUid = ${user.uid} AND posts.type <> 'birthday' AND deletedAt IS NULL`
  // Once there is feedback the entry is gone for good; until then it comes back at each reading,
  // unless it is closed. All users share the activityUid 'feedback', which works because marks are
  // kept for each user.
  if (!hasMemories || db.get`SELECT 1 FROM feedback WHERE userUid = ${user.uid}`) return []
  return [{ activityUid: 'feedback', eventType: AccountEventEnum.RATE_US, created_at: askedAt }]
}
