/*
 * Stores named sets of Timelines for a user, each with a picture of its own. Creating and updating
 * meet in fill, which checks the Timelines, settles the picture and returns the stored row. What a
 * group lists is filtered again whenever it is read, by what the user can open at that moment.
 */
import { randomUUID } from 'node:crypto'
import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'
import type { CreateTimelineGroupGraphqlV2, Resolvers } from '../generated.ts'
import { choosePicture, pictureOf, pictureSlot } from '../media/pictures.ts'
import { now } from '../time.ts'
import { permissionsOf } from './permissions.ts'

/** Timelines that a user looks at together. */
export const groups: Resolvers = {
  Query: {
    getTimelineGroupListV2: (_, __, { db, user }) =>
      db.all`SELECT * FROM timelineGroups WHERE userUid = ${user.uid} ORDER BY createdAt, uid`,
  },

  Mutation: {
    createTimelineGroupV2(_, { inputData }, context) {
      const uid = randomUUID()
      // fill only updates, so a row with an empty list has to exist before it runs.
      context.db.run`
        INSERT INTO timelineGroups (uid, userUid, name, timelines, createdAt)
        VALUES (${uid}, ${context.user.uid}, ${inputData.name}, '[]', ${now()})`
      return fill(context, uid, inputData)
    },

    updateTimelineGroupV2: (_, { inputData }, context) => fill(context, inputData.groupUid, inputData),

    deleteTimelineGroupV2(_, { groupUid }, { db }) {
      // Read before the deletion, because the answer is the group that is gone.
      const group = db.get`SELECT * FROM timelineGroups WHERE uid = ${groupUid}` as Row
      db.run`DELETE FROM timelineGroups WHERE uid = ${groupUid}`
      return group
    },
  },

  TimelineGroup: {
    relatedTimelines(group, _, { db, user }) {
      const open = permissionsOf(db, user.uid)
      // The stored list keeps a Timeline that the user can no longer open: '["a","b"]' reads as
      // ["b"] while only b is open, and as both once access to a returns.
      return JSON.parse(group.timelines).filter((timeline: string) => timeline in open)
    },
    media: pictureOf,
  },

  ChangedTimelineGroup: { media: pictureSlot },
}

function fill(context: Context, uid: string, input: CreateTimelineGroupGraphqlV2) {
  const { db, user } = context
  const open = permissionsOf(db, user.uid)
  // One Timeline that isn't open to the user refuses the whole input before the UPDATE below. An
  // empty list passes.
  if (!input.timelines.every((timeline) => timeline in open)) throw new Refusal(ERROR_MESSAGE.TIMELINE_NOT_EXIST)
  const before = db.get`SELECT mediaUid FROM timelineGroups WHERE uid = ${uid}`
  const choice = { avatarUid: input.defaultAvatarUid, photo: input.cameraPhoto }
  // When no picture is chosen, the group keeps the one it had.
  const mediaUid = choosePicture(context, choice, before?.mediaUid) ?? before?.mediaUid
  db.run`
    UPDATE timelineGroups SET name = ${input.name}, timelines = ${input.timelines}, mediaUid = ${mediaUid}
    WHERE uid = ${uid}`
  return db.get`SELECT * FROM timelineGroups WHERE uid = ${uid}` as Row
}
