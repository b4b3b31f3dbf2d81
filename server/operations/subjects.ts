/*
 * Lists, creates, changes and removes subjects, each of which carries the uid of its own timeline.
 * A user's own subjects are found by userUid, and followed ones through confirmed rows of
 * invitees. Birthdays pass through calendarDay on both creation and update, so they are stored in
 * one form. Picture fields are looked up per subject from mediaUid, by pictureOf for the original
 * and variantOf for the resized files.
 */
import { randomUUID } from 'node:crypto'
import { type Database, now, type Row } from '../database.ts'
import type { Resolvers } from '../generated.ts'
import { Refusal } from '../refusal.ts'
import type { Context } from '../service.ts'

export const subjects: Resolvers = {
  Query: {
    // The uid breaks ties between equal creation times, so that pages neither repeat nor skip a
    // subject.
    getSubjectsPaginatedV2: (_, { query }, { db, user }) =>
      db.all`
      SELECT subjects.*, accountUid, nickname AS ownerName FROM subjects JOIN users ON users.uid = userUid
      WHERE userUid = ${user.uid} AND deletedAt IS NULL
      ORDER BY subjects.createdAt, subjects.uid LIMIT ${query.take} OFFSET ${query.skip}`,

    // An invitation counts once it is confirmed, and the order is that of confirmation. ownerName
    // and accountUid are those of the subject's owner, not of the follower.
    getFollowingSubjectsPaginatedV2: (_, { query }, { db, user }) =>
      db.all`
      SELECT subjects.*, accountUid, nickname AS ownerName
      FROM invitees JOIN subjects USING (timelineUid) JOIN users ON users.uid = subjects.userUid
      WHERE invitees.userUid = ${user.uid} AND confirmedAt IS NOT NULL AND deletedAt IS NULL
      ORDER BY confirmedAt, invitees.uid LIMIT ${query.take} OFFSET ${query.skip}`,
  },

  Mutation: {
    createNewAccountSubjectV4: (_, { accountSubjectInput }, { db, user }) =>
      createSubject(db, { ...accountSubjectInput, userUid: user.uid, petType: accountSubjectInput.pet_type }),

    updateAccountSubjectV2(_, { accountSubjectInput }, { db }) {
      const { uid, name, type, birthday, pet_type } = accountSubjectInput
      // For a pet, an empty or null pet_type keeps the stored one: 'dog' stays 'dog' when '' is
      // sent. For another type the CASE has no branch and petType becomes NULL.
      db.run`
        UPDATE subjects SET name = ${name}, type = ${type}, birthday = ${calendarDay(birthday)},
          petType = CASE ${type} WHEN 'pet' THEN coalesce(nullif(${pet_type}, ''), petType) END
        WHERE uid = ${uid}`
      return db.get`SELECT * FROM subjects WHERE uid = ${uid}` as Row
    },

    deleteAccountSubjectV2(_, { accountSubjectUid }, { db }) {
      // The row stays and is only marked; the two lists above leave it out by deletedAt.
      db.run`UPDATE subjects SET deletedAt = ${now()} WHERE uid = ${accountSubjectUid}`
      return true
    },

    unfollowTimelineV2(_, { timelineUid }, { db, user }) {
      // Removes the user's own invitee row; false means there was none for this timeline.
      return !!db.run`DELETE FROM invitees WHERE timelineUid = ${timelineUid} AND userUid = ${user.uid}`.changes
    },
  },

  AccountSubject: {
    originalMediaUid: (subject) => subject.mediaUid,
    originalFilePath: (subject, _, context) => pictureOf(subject, _, context)?.file_path,
    isChosen: (subject, _, context) => pictureOf(subject, _, context)?.isChosen,
    // Null where no file of this size exists for the picture.
    smallMediaFilepath: (subject, _, context) => variantOf(subject, '_small.jpg', context),
    middleMediaFilepath: (subject, _, context) => variantOf(subject, '_middle.jpg', context),
    squaredMediaFilepath: (subject, _, context) => variantOf(subject, '_squared.jpg', context),
    unseenQuantity: () => 0,
  },

  Subject: {
    timeline: (subject) => ({ uid: subject.timelineUid }),
    account: (subject, _, { db }) => db.get`SELECT accountUid AS uid FROM users WHERE uid = ${subject.userUid}` as Row,
    media: pictureOf,
  },
}

interface NewSubject {
  userUid: string
  type: string
  /** Only of a pet. */
  petType?: string | null
  name: string
  birthday: string
  mediaUid?: string | null
}

/** A child or pet with its Timeline: everything that a new subject begins with is made here. */
export function createSubject(db: Database, { userUid, type, petType, name, birthday, mediaUid }: NewSubject): Row {
  const uid = randomUUID()
  db.run`
    INSERT INTO subjects (uid, timelineUid, userUid, type, petType, name, birthday, mediaUid, createdAt)
    VALUES (${uid}, ${randomUUID()}, ${userUid}, ${type}, ${petType}, ${name}, ${calendarDay(birthday)}, ${mediaUid},
      ${now()})`
  return db.get`SELECT * FROM subjects WHERE uid = ${uid}` as Row
}

/** A birthday is a day, the same one wherever somebody reads it. */
function calendarDay(date: string) {
  // Keeps the day as written and drops time and offset: 2020-05-17T23:30:00+02:00 becomes
  // 2020-05-17T00:00:00Z. A text that does not start with a day, or one such as 2020-13-01, is
  // refused.
  const day = /^\d{4}-\d\d-\d\d/.exec(date)?.[0]
  if (!day || Number.isNaN(Date.parse(day))) throw new Refusal('The date is not valid')
  return `${day}T00:00:00Z`
}

/** The picture of a subject or a user, with its address once it is stored. */
export function pictureOf({ mediaUid }: Row, _: unknown, { db, storage, origin }: Context): Row | null {
  // Without a mediaUid no query runs. A picture whose file is not stored yet is still returned,
  // with a null file_path.
  const media = mediaUid && db.get`SELECT * FROM media WHERE uid = ${mediaUid}`
  return media ? { ...media, file_path: media.isStored ? storage.address(origin, media.key) : null } : null
}

/**
 * Finds the resized file by the ending of its key, among the sizes of this picture.
 */
function variantOf({ mediaUid }: Row, ending: string, { db, storage, origin }: Context) {
  const variant =
    mediaUid && db.get`SELECT key FROM mediaSizes WHERE mediaUid = ${mediaUid} AND key LIKE ${`%${ending}`}`
  return variant ? storage.address(origin, variant.key) : null
}
