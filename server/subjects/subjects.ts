import { randomUUID } from 'node:crypto'
import { giveMilestoneAlbums } from '../albums/create.ts'
import { Refusal } from '../api/refusal.ts'
import { type Database, now, type Row } from '../database.ts'
import type { MediaSize, Resolvers } from '../generated.ts'
import { choosePicture, pictureOf, pictureSlot } from '../media/pictures.ts'
import { keepBirthdayPost } from '../posts/records.ts'
import { defaultAvatars } from '../seed/catalogue.ts'
import { dropExport } from './exports.ts'

export const subjects: Resolvers = {
  Query: {
    getSubjectsPaginatedV2(_, { query }, context) {
      const subjects = context.db.all`
        SELECT subjects.*, accountUid, nickname AS ownerName FROM subjects JOIN users ON users.uid = userUid
        WHERE userUid = ${context.user.uid} AND deletedAt IS NULL
        ORDER BY subjects.createdAt, subjects.uid LIMIT ${query.take} OFFSET ${query.skip}`
      return subjects.map((subject) => ({ ...subject, picture: pictureOf(subject, _, context) }))
    },

    getFollowingSubjectsPaginatedV2(_, { query }, context) {
      const subjects = context.db.all`
        SELECT subjects.*, accountUid, nickname AS ownerName
        FROM invitees JOIN subjects USING (timelineUid) JOIN users ON users.uid = subjects.userUid
        WHERE invitees.userUid = ${context.user.uid} AND confirmedAt IS NOT NULL AND deletedAt IS NULL
        ORDER BY confirmedAt, invitees.uid LIMIT ${query.take} OFFSET ${query.skip}`
      return subjects.map((subject) => ({ ...subject, picture: pictureOf(subject, _, context) }))
    },

    getDefaultAvatarsV2: (_, { query }, { storage, origin }) =>
      defaultAvatars
        .slice(query.skip, query.skip + query.take)
        .map(({ uid, key }) => ({ uid, file_path: storage.address(origin, key) })),
  },

  Mutation: {
    createNewAccountSubjectV4(_, { accountSubjectInput }, context) {
      const { pet_type: petType, mediaUid: avatarUid, media: photo, ...input } = accountSubjectInput
      return context.db.atOnce(() => {
        const mediaUid = choosePicture(context, { avatarUid, photo })
        return createSubject(context.db, { ...input, petType, mediaUid, userUid: context.user.uid })
      })
    },

    changeAccountSubjectAvatarV2(_, { inputData }, context) {
      const { accountSubjectUid: uid, mediaUid: avatarUid, media: photo } = inputData
      const { db } = context
      const before = db.get`SELECT mediaUid FROM subjects WHERE uid = ${uid}`
      db.run`
        UPDATE subjects SET mediaUid = ${choosePicture(context, { avatarUid, photo }, before?.mediaUid)}
        WHERE uid = ${uid}`
      return db.get`SELECT * FROM subjects WHERE uid = ${uid}` as Row
    },

    updateAccountSubjectV2(_, { accountSubjectInput }, { db }) {
      const { uid, name, type, birthday, pet_type } = accountSubjectInput
      db.run`
        UPDATE subjects SET name = ${name}, type = ${type}, birthday = ${calendarDay(birthday)},
          petType = CASE ${type} WHEN 'pet' THEN coalesce(nullif(${pet_type}, ''), petType) END
        WHERE uid = ${uid}`
      const subject = db.get`SELECT * FROM subjects WHERE uid = ${uid}` as Row
      keepBirthdayPost(db, subject)
      giveMilestoneAlbums(db, subject)
      return subject
    },

    deleteAccountSubjectV2(_, { accountSubjectUid: uid }, context) {
      const { db } = context
      dropExport(context, db.get`SELECT timelineUid FROM subjects WHERE uid = ${uid}`?.timelineUid)
      db.run`UPDATE subjects SET deletedAt = ${now()} WHERE uid = ${uid}`
      return true
    },

    unfollowTimelineV2(_, { timelineUid }, { db, user }) {
      return !!db.run`DELETE FROM invitees WHERE timelineUid = ${timelineUid} AND userUid = ${user.uid}`.changes
    },
  },

  AccountSubject: {
    originalMediaUid: ({ picture }) => picture?.uid,
    originalFilePath: ({ picture }) => picture?.file_path,
    isChosen: ({ picture }) => picture?.isChosen,
    smallMediaFilepath: ({ picture }) => sizeOf(picture, '_small.jpg'),
    middleMediaFilepath: ({ picture }) => sizeOf(picture, '_middle.jpg'),
    squaredMediaFilepath: ({ picture }) => sizeOf(picture, '_squared.jpg'),
    unseenQuantity: () => 0,
  },

  OwnSubject: {
    timeline: (subject) => ({ uid: subject.timelineUid }),
    media: pictureSlot,
  },

  Subject: {
    timeline: (subject) => ({ uid: subject.timelineUid }),
    account: (subject, _, { db }) => db.get`SELECT accountUid AS uid FROM users WHERE uid = ${subject.userUid}` as Row,
    media: pictureOf,
  },
}

const sizeOf = (picture: Row | null, ending: string) =>
  picture?.mediaSizes.find((size: MediaSize) => size.file_path.endsWith(ending))?.file_path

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
  const subject = db.get`SELECT * FROM subjects WHERE uid = ${uid}` as Row
  keepBirthdayPost(db, subject)
  giveMilestoneAlbums(db, subject)
  return subject
}

/** A birthday is a day, the same one wherever somebody reads it. */
function calendarDay(date: string) {
  const day = /^\d{4}-\d\d-\d\d/.exec(date)?.[0]
  if (!day || Number.isNaN(Date.parse(day))) throw new Refusal('The date is not valid')
  return `${day}T00:00:00Z`
}
