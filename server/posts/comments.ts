import { randomUUID } from 'node:crypto'
import { isoTime, now, type Row } from '../database.ts'
import type { Resolvers } from '../generated.ts'
import { stickers as sheets } from '../seed/catalogue.ts'
import { touchPosts } from './records.ts'
import { tagsPage } from './tags.ts'

/** What people say and feel about posts, and the words they file them under. */
export const comments: Resolvers = {
  Query: {
    getTimelineComments: (_, { inputData: { postUid, limit, offset } }, { db }) => ({
      comments: db.all`
        SELECT * FROM comments WHERE postUid = ${postUid} ORDER BY createdAt DESC LIMIT ${limit} OFFSET ${offset}
        `.map(shown),
      itemCount: db.get`SELECT count(*) AS count FROM comments WHERE postUid = ${postUid}`?.count,
    }),

    getTimelineLikes: (_, { inputData: { postUid, limit, offset } }, { db }) => ({
      likes: db.all`
        SELECT * FROM likes WHERE postUid = ${postUid} ORDER BY createdAt DESC LIMIT ${limit} OFFSET ${offset}
        `.map(shown),
      itemCount: db.get`SELECT count(*) AS count FROM likes WHERE postUid = ${postUid}`?.count,
    }),

    getTimelineTags(_, { inputData }, { db, user }) {
      const tags = db.all`SELECT name FROM postTags WHERE postUid = ${inputData.postUid} ORDER BY rowid`
      const { own, ...page } = tagsPage(db, user.uid, tags, inputData)
      return { ...page, postTags: own }
    },

    getStickersV2: (_, __, { storage, origin }) =>
      Object.fromEntries(
        sheets.map(({ name, stickers }) => {
          const shown = stickers.map(({ id, key }) => ({ id, url: storage.address(origin, key) }))
          return [name, { iconUrl: shown[0]?.url, stickers: shown }]
        }),
      ),
  },

  Mutation: {
    createCommentV2(_, { inputData: { postUid, text } }, { db, user }) {
      const uid = randomUUID()
      db.atOnce(() => {
        db.run`INSERT INTO comments VALUES (${uid}, ${postUid}, ${user.uid}, ${text}, ${now()})`
        touchPosts(db, [postUid])
      })
      return shown(db.get`SELECT * FROM comments WHERE uid = ${uid}` as Row)
    },

    deleteCommentV2: (_, { commentUid }, { db }) =>
      db.atOnce(() => {
        touchPosts(db, [db.get`SELECT postUid FROM comments WHERE uid = ${commentUid}`?.postUid])
        db.run`DELETE FROM comments WHERE uid = ${commentUid}`
        return true
      }),

    likeV2: (_, { inputData: { postUid } }, { db, user }) =>
      db.atOnce(() => {
        const { changes } = db.run`DELETE FROM likes WHERE postUid = ${postUid} AND userUid = ${user.uid}`
        if (!changes) db.run`INSERT INTO likes VALUES (${randomUUID()}, ${postUid}, ${user.uid}, ${now()})`
        touchPosts(db, [postUid])
        return { uid: postUid }
      }),
  },
}

const shown = (row: Row): any => ({
  ...row,
  created_at: isoTime(row.createdAt),
  updated_at: isoTime(row.createdAt),
})
