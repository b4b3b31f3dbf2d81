/*
 * Makes, renews, accepts and withdraws invitations to a Timeline. One row in invitees serves for
 * the whole life of an invitation: it is pending while confirmedAt is null, and afterwards it
 * holds the follower's rights. A link is bound to its maker in createdBy, whose permissions are
 * looked up again when it is opened, so it ends or shrinks along with them. Tokens are resolved by
 * invitationOf, judged by isOpen and cut down by rightsNow before acceptInvitation writes the
 * result.
 */
import { randomBytes, randomUUID } from 'node:crypto'
import { noteAchievements } from '../achievements/reach.ts'
import { tellOfHappening } from '../activities/tell.ts'
import { Refusal } from '../api/refusal.ts'
import type { Database, Row } from '../data/database.ts'
import type { Resolvers } from '../generated.ts'
import { pictureOf } from '../media/pictures.ts'
import { defaultSettings } from '../settings.ts'
import { now } from '../time.ts'
import { endAccess, tellOfAccess } from './access.ts'
import { permissionsOf } from './permissions.ts'

export const invitees: Resolvers = {
  Query: {
    getInviteInfo(_, { token }, context) {
      const { invitee, subject } = invitationOf(context.db, token)
      // The same check as on acceptance, so a dead link is reported before anybody signs up for
      // it.
      if (!isOpen(context.db, invitee)) throw new Refusal(expired)
      return {
        publisherName: context.db.get`SELECT nickname FROM users WHERE uid = ${invitee.createdBy}`?.nickname,
        subjectAvatarUri: pictureOf(subject, _, context)?.file_path ?? 'null',
        subjectName: subject.name,
      }
    },

    getAccountTimelineInviteesV2(_, { timelineUid }, { db }) {
      const all = db.all`SELECT * FROM invitees WHERE timelineUid = ${timelineUid} ORDER BY createdAt, uid`
      return {
        acceptedInvitees: all.filter(({ confirmedAt }) => confirmedAt),
        pendingInvitees: all.filter(({ confirmedAt }) => !confirmedAt),
      }
    },
  },

  Mutation: {
    createInviteeV2(_, { inputData }, context) {
      const { db, user, settings } = context
      // Whoever may not read comments cannot open them to others, nor to themselves under another name.
      const isAllowComments = Number(permissionsOf(db, user.uid)[inputData.timelineUid]?.includes('create_comments'))
      const { invitationSeconds: seconds } = settings
      // isAllowComments stands after the spread, so the value taken from the user's permissions
      // wins over one in the input.
      const invitation = { ...inputData, name: inputData.inviteeName, createdBy: user.uid, isAllowComments, seconds }
      const { token, createdAt } = invite(db, invitation)
      tellOfHappening(context, inputData.timelineUid, createdAt)
      return { token }
    },

    acceptInviteeV2(_, { inputData }, context) {
      const { invitee, subject, acceptedAt } = acceptInvitation(context.db, inputData.token, context.user.uid)
      tellOfHappening(context, subject.timelineUid, acceptedAt)
      // The achievement is noted for the maker of the link, not for the user who accepts it.
      noteAchievements(context, invitee.createdBy)
      return { uid: invitee.uid, accountSubject: subject }
    },

    /** The new link belongs to whoever has asked for it, and ends with their access. */
    refreshInviteeToken(_, { inviteeUid }, { db, user, settings }) {
      // The expressions read the row as it was before the update. A link that ran out at 10:00 and
      // is renewed at 12:00 gets expiredAt 10:00, while one that still works leaves expiredAt
      // alone.
      const invitee = db.get`
        UPDATE invitees SET token = ${newToken()}, createdBy = ${user.uid}, expiredAt = iif(expiresAt < ${now()}, expiresAt, expiredAt), expiresAt = ${now(settings.invitationSeconds)}, renewal = 'refreshed'
        WHERE uid = ${inviteeUid} AND confirmedAt IS NULL RETURNING token`
      if (!invitee) throw new Refusal(alreadyAccepted)
      return { token: invitee.token }
    },

    // An invitation that was never refreshed has no renewal and gives false. Marking one twice
    // gives true both times.
    markRefreshedInviteeAsSent: (_, { inviteeUid }, { db }) =>
      !!db.run`UPDATE invitees SET renewal = 'sent' WHERE uid = ${inviteeUid} AND renewal IS NOT NULL`.changes,

    cancelInviteV2(_, { inviteeUid }, { db }) {
      // The condition on confirmedAt keeps this from removing a follower, whose access rests on
      // the same row.
      const { changes } = db.run`DELETE FROM invitees WHERE uid = ${inviteeUid} AND confirmedAt IS NULL`
      if (!changes) throw new Refusal(alreadyAccepted)
      return true
    },

    deleteInviteeV2(_, { inviteeUid }, context) {
      const { timelineUid, userUid } = context.db.get`SELECT * FROM invitees WHERE uid = ${inviteeUid}` as Row
      // Somebody who has joined leaves more behind than this row, so endAccess takes over. A
      // pending invitation has no userUid and is simply deleted.
      if (userUid) return endAccess(context, { timelineUid, userUid })
      return !!context.db.run`DELETE FROM invitees WHERE uid = ${inviteeUid}`.changes
    },

    changePermissionV2(_, { inputData }, context) {
      const { inviteeUid, permissionType, isOnlyTimeline, isAllowComments, isAllowDownloadContent } = inputData
      // openedAt moves only when comments or isOnlyTimeline change. Going from contributor to
      // viewer with both unchanged keeps the old time; turning isAllowComments from 1 to 0 sets it
      // to now.
      const invitee = context.db.get`
        UPDATE invitees SET permissionType = ${permissionType}, isOnlyTimeline = ${isOnlyTimeline},
          openedAt = iif(isAllowComments = ${isAllowComments} AND isOnlyTimeline = ${isOnlyTimeline}, openedAt, ${now()}),
          isAllowComments = ${isAllowComments}, isAllowDownloadContent = ${isAllowDownloadContent}
        WHERE uid = ${inviteeUid} RETURNING userUid, timelineUid`
      // A pending invitation has nobody to tell yet.
      if (invitee?.userUid) tellOfAccess(context, { timelineUid: invitee.timelineUid, userUid: invitee.userUid })
      return { permissionType }
    },
  },

  AcceptedInvitee: {
    inviteeName: (invitee) => invitee.name,
    confirmed_at: (invitee) => invitee.confirmedAt,
    account: (invitee, _, { db }) => ({
      user: db.get`SELECT uid, nickname, mediaUid FROM users WHERE uid = ${invitee.userUid}`,
    }),
  },

  PendingInvitee: {
    inviteesUid: (invitee) => invitee.uid,
    invitesUid: (invitee) => invitee.invitationUid,
    inviteeName: (invitee) => invitee.name,
    // Whoever has a new link made and doesn't send it leaves the invited one with the old link.
    isExpired: ({ expiresAt, renewal }) => expiresAt < now() || renewal === 'refreshed',
    created_at: (invitee) => invitee.createdAt,
    // A link carries the rights of its maker, which another reader of this list may not have, so
    // they get an empty string.
    token: (invitee, _, { user }) => (invitee.createdBy === user.uid ? invitee.token : ''),
  },
}

interface NewInvitation {
  timelineUid: string
  createdBy: string
  name: string
  permissionType: string
  isOnlyTimeline: number
  isAllowComments?: number
  /** How long its link works. */
  seconds?: number
}

/**
 * 24 bytes become 32 characters of base64url, which fit into a link without escaping.
 */
const newToken = () => randomBytes(24).toString('base64url')

/** An invitation that waits for whoever opens its link. */
export function invite(db: Database, invitation: NewInvitation) {
  // The default applies only when the field is left out: a 0 stays 0.
  const { timelineUid, createdBy, name, permissionType, isOnlyTimeline, isAllowComments = 1 } = invitation
  const { seconds = defaultSettings.invitationSeconds } = invitation
  const uid = randomUUID()
  db.run`
    INSERT INTO invitees (uid, invitationUid, timelineUid, createdBy, name, token, expiresAt, permissionType,
      isOnlyTimeline, isAllowComments, createdAt)
    VALUES (${uid}, ${randomUUID()}, ${timelineUid}, ${createdBy}, ${name}, ${newToken()}, ${now(seconds)},
      ${permissionType}, ${isOnlyTimeline}, ${isAllowComments}, ${now()})`
  // Counts what was ever made: cancelling or deleting an invitation here doesn't lower it.
  db.run`UPDATE users SET createdInviteesCounter = createdInviteesCounter + 1 WHERE uid = ${createdBy}`
  // Read back so that callers also get the columns that the INSERT leaves to the database, such as
  // isAllowDownloadContent.
  return db.get`SELECT * FROM invitees WHERE uid = ${uid}` as Row
}

/** Lets a user follow the Timeline to which the token invites. */
export function acceptInvitation(db: Database, token: string, userUid: string) {
  // The order of the checks decides what the user hears. Makers and those who are in already get
  // their own message even when the link is used up or has run out, so isOpen comes last.
  const { invitee, subject } = invitationOf(db, token)
  if (invitee.createdBy === userUid) throw new Refusal('This invitation was created by you')
  const isFollower = db.get`
    SELECT 1 FROM invitees WHERE timelineUid = ${subject.timelineUid} AND userUid = ${userUid}`
  if (isFollower || subject.userUid === userUid) {
    const { name: accountSubjectNickname, timelineUid } = subject
    throw new Refusal(JSON.stringify({ reason: 'duplicating', accountSubjectNickname, timelineUid }))
  }
  if (!isOpen(db, invitee)) throw new Refusal(expired)
  const time = now()
  // The rights are settled now and written into the row. What the maker loses later no longer
  // reaches this follower through here.
  const { permissionType, isOnlyTimeline, isAllowComments, isAllowDownloadContent } = rightsNow(db, invitee)
  db.run`
    UPDATE invitees SET userUid = ${userUid}, confirmedAt = ${time}, openedAt = ${time},
      permissionType = ${permissionType}, isOnlyTimeline = ${isOnlyTimeline}, isAllowComments = ${isAllowComments},
      isAllowDownloadContent = ${isAllowDownloadContent}
    WHERE uid = ${invitee.uid}`
  // invitee is the row from before the update, so its confirmedAt is still null; the time of
  // joining is in acceptedAt.
  return { invitee, subject, acceptedAt: time }
}

const expired = 'The invitation has expired'
const alreadyAccepted = 'The invitation was accepted already'

/**
 * The invitation that a link stands for, and whom it invites to see. Nothing is kept of links that were cancelled or
 * replaced: to whoever opens one, it has expired.
 */
function invitationOf(db: Database, token: string) {
  // A token that matches nothing and a Timeline that is gone end in the same refusal, so callers
  // get both rows or none.
  const invitee = db.get`SELECT * FROM invitees WHERE token = ${token}`
  const subject = db.get`SELECT * FROM subjects WHERE timelineUid = ${invitee?.timelineUid}`
  if (!invitee || !subject) throw new Refusal(expired)
  return { invitee, subject }
}

/** A link works for a while and once, as long as its maker can open the Timeline. */
const isOpen = (db: Database, { confirmedAt, expiresAt, createdBy, timelineUid }: Row) =>
  !confirmedAt && expiresAt >= now() && timelineUid in permissionsOf(db, createdBy)

/** A link gives nothing that its maker has lost since: it may be themselves who open it, with another account. */
function rightsNow(db: Database, invitee: Row) {
  // A maker without access has no words, which gives the least: viewer, 1, 0, 0. For
  // isOnlyTimeline the narrow value is 1, so losing read_album raises it, while the other flags
  // fall to 0. A right that the maker still has passes on what the invitation says, not more.
  const words = permissionsOf(db, invitee.createdBy)[invitee.timelineUid] ?? []
  return {
    permissionType: words.includes('update_timeline') ? invitee.permissionType : 'viewer',
    isOnlyTimeline: words.includes('read_album') ? invitee.isOnlyTimeline : 1,
    isAllowComments: words.includes('create_comments') ? invitee.isAllowComments : 0,
    isAllowDownloadContent: words.includes('content_download') ? invitee.isAllowDownloadContent : 0,
  }
}
