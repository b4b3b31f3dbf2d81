/*
 * Answers queries about children and pets and carries out their changes, all on rows of the
 * subjects table. A list query puts the picture on each row, and the path fields further down only
 * read it there. Creating and updating both end in completeSubject, which reads the row back and
 * hands it on for the birthday post and the milestone albums, so the row has to be written first.
 * Where the name or picture of an existing subject changes, tellOfChanges comes after the write.
 */
import { randomUUID } from 'node:crypto'
import { giveGems } from '../accounts/gems.ts'
import { rewardReferral } from '../accounts/referrals.ts'
import { unseenOn } from '../activities/happenings.ts'
import { giveMilestoneAlbums } from '../albums/create.ts'
import { Refusal } from '../api/refusal.ts'
import { forgetLeftovers } from '../data/cleanup.ts'
import type { Database, Row } from '../data/database.ts'
import type { MediaSize, Resolvers } from '../generated.ts'
import { choosePicture, pictureOf, pictureSlot } from '../media/pictures.ts'
import { keepBirthdayPost } from '../posts/create.ts'
import { tellOfChanges } from '../posts/records.ts'
import { now, todayIn } from '../time.ts'
import { endAccess } from './access.ts'
import { permissionsOf } from './permissions.ts'

export const subjects: Resolvers = {
  Query: {
    // The uid breaks ties between equal createdAt, so the order is fixed from page to page: take
    // 10 with skip 20 gives the 21st to the 30th row.
    getSubjectsPaginatedV2(_, { query }, context) {
      const subjects = context.db.all`
        SELECT subjects.*, accountUid, nickname AS ownerName FROM subjects JOIN users ON users.uid = userUid
        WHERE userUid = ${context.user.uid}
        ORDER BY subjects.createdAt, subjects.uid LIMIT ${query.take} OFFSET ${query.skip}`
      return subjects.map((subject) => ({ ...subject, picture: pictureOf(subject, _, context) }))
    },

    // Joins from the caller's invitations to the subject and on to its owner, so ownerName is the
    // owner's and not the caller's. Unconfirmed invitations stay out, as they do in permissionsOf.
    getFollowingSubjectsPaginatedV2(_, { query }, context) {
      const subjects = context.db.all`
        SELECT subjects.*, accountUid, nickname AS ownerName
        FROM invitees JOIN subjects USING (timelineUid) JOIN users ON users.uid = subjects.userUid
        WHERE invitees.userUid = ${context.user.uid} AND confirmedAt IS NOT NULL
        ORDER BY confirmedAt, invitees.uid LIMIT ${query.take} OFFSET ${query.skip}`
      return subjects.map((subject) => ({ ...subject, picture: pictureOf(subject, _, context) }))
    },

    getPermissionsForUserV2: (_, __, { db, user }) => permissionsOf(db, user.uid),
  },

  Mutation: {
    createNewAccountSubjectV4(_, { accountSubjectInput }, context) {
      // These three are taken out because they are stored under other names or have to be resolved
      // to a picture first. userUid follows the spread below, so nothing in the input can take the
      // caller's place.
      const { pet_type: petType, mediaUid: avatarUid, media: photo, ...input } = accountSubjectInput
      const mediaUid = choosePicture(context, { avatarUid, photo })
      const subject = createSubject(context.db, {
        ...input,
        petType,
        mediaUid,
        userUid: context.user.uid,
        timeZone: context.timeZone,
      })
      rewardReferral(context)
      return subject
    },

    changeAccountSubjectAvatarV2(_, { inputData }, context) {
      const { accountSubjectUid: uid, mediaUid: avatarUid, media: photo } = inputData
      const { db } = context
      const before = subjectOf(db, uid)
      const mediaUid = choosePicture(context, { avatarUid, photo }, before.mediaUid)
      db.run`UPDATE subjects SET mediaUid = ${mediaUid} WHERE uid = ${uid}`
      tellOfChanges(context, before.timelineUid)
      // The row was read before the update, so the new mediaUid is laid over it instead of reading
      // it again.
      return { ...before, mediaUid }
    },

    updateAccountSubjectV2(_, { accountSubjectInput }, context) {
      const { db, timeZone } = context
      const { uid, name, type, birthday, pet_type } = accountSubjectInput
      // A null birthday keeps the stored one. For a pet, a null or empty pet_type keeps the stored
      // petType, so 'cat' survives an ''; for another type the CASE has no ELSE and sets it to
      // NULL.
      db.run`
        UPDATE subjects SET name = ${name}, type = ${type},
          birthday = coalesce(${birthday && calendarDay(birthday)}, birthday),
          petType = CASE ${type} WHEN 'pet' THEN coalesce(nullif(${pet_type}, ''), petType) END
        WHERE uid = ${uid}`
      const subject = completeSubject(db, uid, { timeZone, isDaySaved: !!birthday })
      tellOfChanges(context, subject.timelineUid)
      return subject
    },

    /** Takes the Timeline with everything on it along. */
    deleteAccountSubjectV2(_, { accountSubjectUid: uid }, { db, filming }) {
      db.run`DELETE FROM subjects WHERE uid = ${uid}`
      forgetLeftovers(db)
      filming.dropDeleted()
      return true
    },

    // The arguments choose the Timeline, but the access that ends is the caller's own.
    unfollowTimelineV2: (_, { timelineUid }, context) => endAccess(context, { timelineUid, userUid: context.user.uid }),
  },

  AccountSubject: {
    originalMediaUid: ({ picture }) => picture?.uid,
    originalFilePath: ({ picture }) => picture?.file_path,
    isChosen: ({ picture }) => picture?.isChosen,
    smallMediaFilepath: ({ picture }) => sizeOf(picture, '_small.jpg'),
    middleMediaFilepath: ({ picture }) => sizeOf(picture, '_middle.jpg'),
    squaredMediaFilepath: ({ picture }) => sizeOf(picture, '_squared.jpg'),
    unseenQuantity: ({ timelineUid }, _, context) => unseenOn(context, timelineUid).length,
  },

  OwnSubject: {
    timeline: (subject) => ({ uid: subject.timelineUid }),
    media: pictureSlot,
  },

  Subject: {
    timeline: (subject) => ({ uid: subject.timelineUid }),
    // Looks up the owner of the subject, who need not be the caller.
    account: (subject, _, { db }) => db.get`SELECT accountUid AS uid FROM users WHERE uid = ${subject.userUid}` as Row,
    media: pictureOf,
  },
}

/**
 * Picks a size by how its path ends, and gives undefined without a picture or without that size. A
 * picture must carry a mediaSizes list, even if it is empty.
 */
const sizeOf = (picture: Row | null, ending: string) =>
  picture?.mediaSizes.find((size: MediaSize) => size.file_path.endsWith(ending))?.file_path

interface NewSubject {
  userUid: string
  type: string
  /** Only of a pet. */
  petType?: string | null
  name: string
  /**
   * Has to begin with a day as YYYY-MM-DD; what follows it is dropped.
   */
  birthday: string
  mediaUid?: string | null
  /** Where the family is. */
  timeZone?: string
}

/**
 * The cast hides that there may be no such row. Callers read its fields at once, so the uid must
 * be of a subject that exists.
 */
const subjectOf = (db: Database, uid: string) => db.get`SELECT * FROM subjects WHERE uid = ${uid}` as Row

/** A child or pet with its Timeline. */
export function createSubject(db: Database, subject: NewSubject): Row {
  const { userUid, type, petType, name, birthday, mediaUid, timeZone } = subject
  const uid = randomUUID()
  // The values are worked out before the statement runs, so a birthday that calendarDay refuses
  // leaves no row behind.
  db.run`
    INSERT INTO subjects (uid, timelineUid, userUid, type, petType, name, birthday, mediaUid, createdAt)
    VALUES (${uid}, ${randomUUID()}, ${userUid}, ${type}, ${petType}, ${name}, ${calendarDay(birthday)}, ${mediaUid},
      ${now()})`
  giveGems(db, userUid, 'first Timeline', 10)
  return completeSubject(db, uid, { timeZone, isDaySaved: true })
}

/** Gives a subject everything that one of its kind and age has. */
function completeSubject(
  db: Database,
  uid: string,
  { timeZone = 'UTC', isDaySaved }: { timeZone?: string; isDaySaved: boolean },
) {
  const subject = subjectOf(db, uid)
  keepBirthdayPost(db, subject, isDaySaved)
  // The zone decides which day it is: at 23:30 UTC on January 31 it is already February 1 in
  // Berlin.
  giveMilestoneAlbums(db, subject, todayIn(timeZone))
  return subject
}

/** A birthday is a day, the same one wherever somebody reads it. */
function calendarDay(date: string) {
  // Takes the day as written, without converting zones: "2020-05-01T22:00:00-05:00" becomes
  // "2020-05-01T00:00:00Z", although that moment is on May 2 in UTC.
  const day = /^\d{4}-\d\d-\d\d/.exec(date)?.[0]
  // The pattern alone would let a month 13 pass; Date.parse gives NaN for it.
  if (!day || Number.isNaN(Date.parse(day))) throw new Refusal('The date is not valid')
  return `${day}T00:00:00Z`
}
