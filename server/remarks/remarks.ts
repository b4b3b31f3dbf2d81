import { randomUUID } from 'node:crypto'
import { longestText } from '../api/body.ts'
import { Refusal } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { Database, Row } from '../data/database.ts'
import { permissionsOf } from '../subjects/permissions.ts'
import { now } from '../time.ts'

interface Page {
  limit: number
  offset: number
}

export const commentsPage = (db: Database, about: string, { limit, offset }: Page) => ({
  comments: db.all`
    SELECT *, createdAt AS created_at FROM comments WHERE about = ${about}
    ORDER BY createdAt DESC LIMIT ${limit} OFFSET ${offset}`,
  itemCount: db.get`SELECT count(*) AS count FROM comments WHERE about = ${about}`?.count,
})

export const likesPage = (db: Database, about: string, { limit, offset }: Page) => ({
  likes: db.all`
    SELECT *, createdAt AS created_at FROM likes WHERE about = ${about}
    ORDER BY createdAt DESC LIMIT ${limit} OFFSET ${offset}`,
  itemCount: db.get`SELECT count(*) AS count FROM likes WHERE about = ${about}`?.count,
})

/** The words of a post or an item, in the order given, beside those under which its reader files pictures. */
export function tagsPage({ db, user }: Context, about: string, { limit, offset }: Page) {
  const used = db.all`
    SELECT name, count(*) AS uses, max(createdAt) AS lastUse FROM tags WHERE about IN (
      SELECT uid FROM posts WHERE userUid = ${user.uid} UNION ALL SELECT uid FROM albumItems WHERE userUid = ${user.uid})
    GROUP BY name`
  const own = tagsOf(db, about).map((name) => ({ name }))
  const page = (tags: readonly Row[]) => tags.slice(offset, offset + limit).map(({ name }) => ({ tag: { name } }))
  return {
    frequentlyUsed: page(used.toSorted((a, b) => b.uses - a.uses)),
    lastUsed: page(used.toSorted((a, b) => b.lastUse.localeCompare(a.lastUse))),
    own: page(own),
    itemCount: own.length,
  }
}

export const tagsOf = (db: Database, about: string): string[] =>
  db.all`SELECT name FROM tags WHERE about = ${about} ORDER BY rowid`.map(({ name }) => name)

/** Ten times as many as the app lets people enter. All of them travel with every item they stand on. */
const mostTags = 80

export function setTags(db: Database, about: string, tags: readonly string[]) {
  if (tags.length > mostTags || tags.join('').length > longestText) throw new Refusal('There are too many keywords')
  db.run`DELETE FROM tags WHERE about = ${about}`
  for (const tag of tags) db.run`INSERT OR IGNORE INTO tags VALUES (${about}, ${tag}, ${now()})`
}

export function addComment({ db, user }: Context, about: string, text: string): Row {
  const comment = { uid: randomUUID(), userUid: user.uid, text, created_at: now() }
  db.run`INSERT INTO comments VALUES (${comment.uid}, ${about}, ${user.uid}, ${text}, ${comment.created_at})`
  return comment
}

/** Gives the id of what it was about. */
export function removeComment(db: Database, uid: string): string | undefined {
  const removed = db.get`DELETE FROM comments WHERE uid = ${uid} RETURNING about`
  db.wipe()
  return removed?.about
}

/** Gives when it was liked, or nothing when the like was taken back. */
export function toggleLike({ db, user }: Context, about: string): string | undefined {
  const { changes } = db.run`DELETE FROM likes WHERE about = ${about} AND userUid = ${user.uid}`
  if (changes) return undefined
  const time = now()
  db.run`INSERT INTO likes VALUES (${randomUUID()}, ${about}, ${user.uid}, ${time})`
  return time
}

/** How many of the latest likes and comments travel with a post or an item. */
const shown = 3

/** Reads the remarks on many posts or items in one go. Gives what shows those on each of them to the user. */
export function remarksOn({ db, user }: Context, records: readonly Row[]) {
  const uids = records.map(({ uid }) => uid)
  const likes = db.all`
    SELECT likes.*, createdAt AS created_at FROM likes JOIN json_each(${uids}) ON about = value ORDER BY createdAt DESC`
  const comments = db.all`
    SELECT comments.*, createdAt AS created_at FROM comments JOIN json_each(${uids}) ON about = value
    ORDER BY createdAt DESC`
  const likesOn = Map.groupBy(likes, ({ about }) => about)
  const commentsOn = Map.groupBy(comments, ({ about }) => about)
  const granted = permissionsOf(db, user.uid)

  return ({ uid, timelineUid }: Row) => {
    const likes = likesOn.get(uid) ?? []
    const comments = (granted[timelineUid]?.includes('create_comments') && commentsOn.get(uid)) || []
    return {
      isLikedByMe: Number(likes.some(({ userUid }) => userUid === user.uid)),
      likesCounter: likes.length,
      commentsCounter: comments.length,
      displayLikes: likes.slice(0, shown),
      displayComments: comments.slice(0, shown),
    }
  }
}
