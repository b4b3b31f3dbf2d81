import { randomUUID } from 'node:crypto'
import { itemsShowing, showCardOfPost } from '../albums/show.ts'
import { permissionsOf } from '../api/rights.ts'
import { type Database, isoTime, now, type Row } from '../database.ts'
import type { Post } from '../generated.ts'
import { showFiles } from '../media/files.ts'
import type { Context } from '../service.ts'

export interface NewPost {
  timelineUid: string
  /** Who adds it. */
  userUid: string
  type: string
  date: string | Date
  caption?: string | null
  location?: string | null
  content?: string | null
  /** Centimetres. */
  height?: number | null
  /** Kilograms. */
  weight?: number | null
  /** Milliseconds. */
  duration?: number | null
  mediaUid?: string | null
  tags?: readonly string[] | null
}

type World = Pick<Context, 'db' | 'events'>

/** Adds posts all at once or, when one of them cannot be, none. Gives their ids in the same order. */
export function createPosts({ db, events }: World, posts: readonly NewPost[]): string[] {
  const time = now()
  const uids = db.atOnce(() =>
    posts.map((post) => {
      const uid = randomUUID()
      db.run`
        INSERT INTO posts (uid, timelineUid, userUid, type, date, caption, location, content, height, weight,
          duration, mediaUid, createdAt, updatedAt)
        VALUES (${uid}, ${post.timelineUid}, ${post.userUid}, ${post.type}, ${new Date(post.date).toISOString()},
          ${post.caption}, ${post.location}, ${post.content}, ${post.height}, ${post.weight}, ${post.duration},
          ${post.mediaUid}, ${time}, ${time})`
      if (post.tags) tagPost(db, uid, post.tags)
      return uid
    }),
  )
  tellOfUpdates({ db, events }, uids, posts[0]?.userUid)
  return uids
}

/** Every Timeline has one post of the service's own: the birth, or the day on which it is expected. */
export function keepBirthdayPost(db: Database, { timelineUid, userUid, birthday, name }: Row) {
  const date = new Date(birthday).toISOString()
  const time = now()
  const { changes } = db.run`
    UPDATE posts SET date = ${date}, content = ${name}, updatedAt = ${time}
    WHERE timelineUid = ${timelineUid} AND type = 'birthday'`
  if (changes) return
  db.run`
    INSERT INTO posts (uid, timelineUid, userUid, type, date, content, createdAt, updatedAt)
    VALUES (${randomUUID()}, ${timelineUid}, ${userUid}, 'birthday', ${date}, ${name}, ${time}, ${time})`
}

export function tagPost(db: Database, postUid: string, tags: readonly string[]) {
  db.run`DELETE FROM postTags WHERE postUid = ${postUid}`
  for (const tag of tags) db.run`INSERT OR IGNORE INTO postTags VALUES (${postUid}, ${tag}, ${now()})`
}

/** Has the next sync of every device carry these posts. Whatever a post shows, a change of it ends here. */
export function touchPosts(db: Database, uids: readonly string[]) {
  db.run`UPDATE posts SET updatedAt = ${now()} WHERE uid IN (SELECT value FROM json_each(${JSON.stringify(uids)}))`
}

/** The same for the posts that show a stored file, or are to show it from now on. Gives their ids. */
export function touchPostsOfMedia(db: Database, mediaUid: string): string[] {
  db.run`UPDATE posts SET mediaUid = nextMediaUid, nextMediaUid = NULL WHERE nextMediaUid = ${mediaUid}`
  const uids = db.all`SELECT uid FROM posts WHERE mediaUid = ${mediaUid}`.map(({ uid }) => uid)
  touchPosts(db, uids)
  return uids
}

/** Everybody to whom a Timeline is open. */
export const peopleOf = (db: Database, timelineUid: string): string[] =>
  db.all`
    SELECT userUid FROM subjects WHERE timelineUid = ${timelineUid} AND deletedAt IS NULL
    UNION SELECT invitees.userUid FROM invitees JOIN subjects USING (timelineUid)
    WHERE timelineUid = ${timelineUid} AND confirmedAt IS NOT NULL AND deletedAt IS NULL`.map(({ userUid }) => userUid)

/** Tells the people of a Timeline something, whoever of them listens. */
export function publishToTimeline({ db, events }: World, timelineUid: string, topic: string, payload: unknown) {
  for (const userUid of peopleOf(db, timelineUid)) events.publish(userUid, topic, payload)
}

/** Tells everybody but the one who made them that there are changes on the Timelines of these posts. */
export function tellOfUpdates({ db, events }: World, postUids: readonly string[], byUser?: string) {
  const timelines = db.all`
    SELECT DISTINCT timelineUid FROM posts WHERE uid IN (SELECT value FROM json_each(${JSON.stringify(postUids)}))`
  for (const { timelineUid } of timelines) {
    for (const userUid of peopleOf(db, timelineUid)) {
      if (userUid !== byUser) events.publish(userUid, 'updates', { msg: 'updated', timelineUid })
    }
  }
}

/** The post, unless it has been deleted. */
export const livePost = (db: Database, uid: string): Row | undefined =>
  db.get`SELECT * FROM posts WHERE uid = ${uid} AND deletedAt IS NULL`

/** How many of the latest likes and comments travel with a post. */
const shown = 3

const kilogramsPerPound = 0.45359237

/** Posts as the API sends them to a user, with everything that belongs to them read in one go for all. */
export function showPosts(context: Context, rows: readonly Row[]): Post[] {
  const { db, user } = context
  const uids = JSON.stringify(rows.map(({ uid }) => uid))
  const of = (uid: string, all: Map<string, Row[]>) => all.get(uid) ?? []
  const byPost = (all: Row[]) => Map.groupBy(all, ({ postUid }) => postUid as string)
  const likes = byPost(db.all`
    SELECT likes.* FROM likes JOIN json_each(${uids}) ON postUid = value ORDER BY createdAt DESC`)
  const comments = byPost(db.all`
    SELECT comments.* FROM comments JOIN json_each(${uids}) ON postUid = value ORDER BY createdAt DESC`)
  const media = showFiles(
    context,
    rows.flatMap(({ mediaUid }) => mediaUid ?? []),
  )
  const nicknames = new Map(
    db.all`SELECT uid, nickname FROM users WHERE uid IN (
      SELECT userUid FROM posts JOIN json_each(${uids}) ON uid = value)`.map((each) => [each.uid, each.nickname]),
  )
  const albumItems = byPost(itemsShowing(context, { posts: rows.map(({ uid }) => uid) }))
  const granted = permissionsOf(db, user.uid)
  const dated = (row: Row): any => ({
    ...row,
    created_at: isoTime(row.createdAt),
    updated_at: isoTime(row.createdAt),
  })

  return rows.map((post) => {
    const pounds = post.weight && post.weight / kilogramsPerPound
    const postLikes = of(post.uid, likes)
    const [card] = of(post.uid, albumItems)
    const file = media.get(post.mediaUid)
    const postComments = granted[post.timelineUid]?.includes('create_comments') ? of(post.uid, comments) : []
    return {
      uid: post.uid,
      timelineUid: post.timelineUid,
      type: post.type,
      date: post.date,
      caption: post.caption,
      location: post.location,
      content: post.content,
      created_at: isoTime(post.createdAt),
      updated_at: isoTime(post.updatedAt),
      deleted_at: post.deletedAt && isoTime(post.deletedAt),
      height: post.height,
      weight: post.weight,
      lb: pounds && Math.floor(pounds),
      oz: pounds && (pounds % 1) * 16,
      duration: post.duration,
      isLikedByMe: postLikes.some(({ userUid }) => userUid === user.uid),
      likesCounter: postLikes.length,
      commentsCounter: postComments.length,
      displayLikes: postLikes.slice(0, shown).map(dated),
      displayComments: postComments.slice(0, shown).map(dated),
      albumCardInfoSection: card ? showCardOfPost(card, context) : null,
      publisher: { uid: post.userUid ?? '', nickname: nicknames.get(post.userUid) ?? '' },
      media: file ? [{ ...file, albumCollectionsTimeline: of(post.uid, albumItems).map(({ uid }) => ({ uid })) }] : [],
    }
  })
}
