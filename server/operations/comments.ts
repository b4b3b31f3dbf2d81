/*
 * Answers reads and writes of a post's comments, likes and tags with SQL. A query returns one page
 * cut by limit and offset, with an itemCount taken over the post's whole set. Each mutation groups
 * its writes and the call to touchPosts in one db.atOnce. Rows of comments and likes leave through
 * shown, which adds the time fields.
 */
import { randomUUID } from 'node:crypto'
import { isoTime, now, type Row } from '../database.ts'
import type { Resolvers } from '../generated.ts'
import { touchPosts } from '../posts.ts'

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

    // Two lists rank the tags on the user's own undeleted posts, by number of uses and by latest
    // use; the third holds this post's tags in rowid order. itemCount is the length of the third
    // list alone.
    getTimelineTags(_, { inputData: { postUid, limit, offset } }, { db, user }) {
      const own = db.all`
        SELECT name, count(*) AS uses, max(postTags.createdAt) AS lastUse FROM postTags JOIN posts ON uid = postUid
        WHERE userUid = ${user.uid} AND deletedAt IS NULL GROUP BY name`
      // An offset of 10 with a limit of 5 gives entries 10 to 14; past the end the page is empty.
      const page = (tags: Row[]) => tags.slice(offset, offset + limit).map(({ name }) => ({ tag: { name } }))
      const postTags = db.all`SELECT name FROM postTags WHERE postUid = ${postUid} ORDER BY rowid`
      return {
        frequentlyUsed: page(own.toSorted((a, b) => b.uses - a.uses)),
        lastUsed: page(own.toSorted((a, b) => b.lastUse.localeCompare(a.lastUse))),
        postTags: page(postTags),
        itemCount: postTags.length,
      }
    },

    getStickersV2: () => ({}),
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
        // Has to come before the DELETE: afterwards the row that names the post is gone.
        touchPosts(db, [db.get`SELECT postUid FROM comments WHERE uid = ${commentUid}`?.postUid])
        db.run`DELETE FROM comments WHERE uid = ${commentUid}`
        return true
      }),

    likeV2: (_, { inputData: { postUid } }, { db, user }) =>
      db.atOnce(() => {
        const { changes } = db.run`DELETE FROM likes WHERE postUid = ${postUid} AND userUid = ${user.uid}`
        // A like toggles: when the DELETE removed nothing, the user had not liked the post yet.
        if (!changes) db.run`INSERT INTO likes VALUES (${randomUUID()}, ${postUid}, ${user.uid}, ${now()})`
        touchPosts(db, [postUid])
        return { uid: postUid }
      }),
  },
}

/**
 * Both times come from createdAt, as the row holds no separate time of change.
 */
const shown = (row: Row): any => ({
  ...row,
  created_at: isoTime(row.createdAt),
  updated_at: isoTime(row.createdAt),
})
