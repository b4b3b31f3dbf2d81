import { randomUUID } from 'node:crypto'
import type { Resolvers } from '../generated.ts'
import { tagsPage } from '../posts/tags.ts'
import { now } from '../time.ts'
import { touchItems } from './records.ts'

/** What people say and feel about what is in the albums, and the words they file it under. */
export const remarks: Resolvers = {
  Query: {
    getAlbumComments: (_, { inputData: { albumPostUid: uid, limit, offset } }, { db }) => ({
      comments: db.all`
        SELECT * FROM albumComments WHERE itemUid = ${uid} ORDER BY createdAt DESC LIMIT ${limit} OFFSET ${offset}`,
      itemCount: db.get`SELECT count(*) AS count FROM albumComments WHERE itemUid = ${uid}`?.count,
    }),

    getAlbumLikes: (_, { inputData: { albumPostUid: uid, limit, offset } }, { db }) => ({
      likes: db.all`
        SELECT * FROM albumLikes WHERE itemUid = ${uid} ORDER BY createdAt DESC LIMIT ${limit} OFFSET ${offset}`,
      itemCount: db.get`SELECT count(*) AS count FROM albumLikes WHERE itemUid = ${uid}`?.count,
    }),

    getAlbumTags(_, { inputData }, { db, user }) {
      const tags = db.all`SELECT name FROM albumItemTags WHERE itemUid = ${inputData.albumPostUid} ORDER BY rowid`
      const { own, ...page } = tagsPage(db, user.uid, tags, inputData)
      return { ...page, albumTags: own }
    },
  },

  Mutation: {
    createAlbumCollectionCommentV2(_, { inputData: { albumCollectionTimelineUid: itemUid, text } }, { db, user }) {
      const comment = { uid: randomUUID(), userUid: user.uid, text, createdAt: now() }
      db.run`INSERT INTO albumComments VALUES (${comment.uid}, ${itemUid}, ${user.uid}, ${text}, ${comment.createdAt})`
      touchItems(db, [itemUid])
      return comment
    },

    removeAlbumCollectionCommentV2(_, { commentUid }, { db }) {
      touchItems(db, [db.get`SELECT itemUid FROM albumComments WHERE uid = ${commentUid}`?.itemUid])
      db.run`DELETE FROM albumComments WHERE uid = ${commentUid}`
      return true
    },

    albumContentLikeV2(_, { inputData: { albumCollectionTimelineUid: uid } }, { db, user }) {
      const { changes } = db.run`DELETE FROM albumLikes WHERE itemUid = ${uid} AND userUid = ${user.uid}`
      if (!changes) db.run`INSERT INTO albumLikes VALUES (${randomUUID()}, ${uid}, ${user.uid}, ${now()})`
      touchItems(db, [uid])
      return { uid }
    },
  },
}
