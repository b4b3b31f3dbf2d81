/*
 * Answers reads and writes of a post's comments, likes and tags. Rows are returned as they come
 * from the database, and the resolvers in times, shared by both types, add the time fields. Each
 * mutation calls touchPosts, which moves the post's updatedAt so that the next sync carries the
 * post again.
 */
import { randomUUID } from 'node:crypto'
import type { Row } from '../database.ts'
import type { Resolvers } from '../generated.ts'
import { now } from '../time.ts'
import { touchPosts } from './records.ts'
import { tagsPage } from './tags.ts'

/** Nobody changes what they have said, or liked. */
const times = {
  created_at: ({ createdAt }: Row) => createdAt,
  updated_at: ({ createdAt }: Row) => createdAt,
}

/** What people say and feel about posts, and the words they file them under. */
export const comments: Resolvers = {
  Query: {
    getTimelineComments: (_, { inputData: { postUid, limit, offset } }, { db }) => ({
      comments: db.all`
        SELECT * FROM comments WHERE postUid = ${postUid} ORDER BY createdAt DESC LIMIT ${limit} OFFSET ${offset}`,
      itemCount: db.get`SELECT count(*) AS count FROM comments WHERE postUid = ${postUid}`?.count,
    }),

    getTimelineLikes: (_, { inputData: { postUid, limit, offset } }, { db }) => ({
      likes: db.all`
        SELECT * FROM likes WHERE postUid = ${postUid} ORDER BY createdAt DESC LIMIT ${limit} OFFSET ${offset}`,
      itemCount: db.get`SELECT count(*) AS count FROM likes WHERE postUid = ${postUid}`?.count,
    }),

    getTimelineTags(_, { inputData }, { db, user }) {
      const tags = db.all`SELECT name FROM postTags WHERE postUid = ${inputData.postUid} ORDER BY rowid`
      // The page's own becomes postTags; the remaining fields go out under the names that tagsPage
      // gives them.
      const { own, ...page } = tagsPage(db, user.uid, tags, inputData)
      return { ...page, postTags: own }
    },
  },

  Mutation: {
    createCommentV2(_, { inputData: { postUid, text } }, { db, user }) {
      // The answer is built here instead of being read back, so createdAt is taken once and is the
      // same in the row and in the answer.
      const comment = { uid: randomUUID(), userUid: user.uid, text, createdAt: now() }
      db.run`INSERT INTO comments VALUES (${comment.uid}, ${postUid}, ${user.uid}, ${text}, ${comment.createdAt})`
      touchPosts(db, [postUid])
      return comment
    },

    deleteCommentV2(_, { commentUid }, { db }) {
      // The post is looked up before the DELETE, since the comment's row is what links to it.
      touchPosts(db, [db.get`SELECT postUid FROM comments WHERE uid = ${commentUid}`?.postUid])
      db.run`DELETE FROM comments WHERE uid = ${commentUid}`
      return true
    },

    likeV2(_, { inputData: { postUid: uid } }, { db, user }) {
      const { changes } = db.run`DELETE FROM likes WHERE postUid = ${uid} AND userUid = ${user.uid}`
      // Liking twice takes the like back: a DELETE that removed a row leaves nothing to insert.
      if (!changes) db.run`INSERT INTO likes VALUES (${randomUUID()}, ${uid}, ${user.uid}, ${now()})`
      touchPosts(db, [uid])
      return { uid }
    },
  },

  Comment: times,
  Like: times,
}
