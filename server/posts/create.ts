import { randomUUID } from 'node:crypto'
import type { WrittenFields } from '../../src/store/types/uploads.ts'
import { tellOfHappening } from '../activities/tell.ts'
import type { Database, Row } from '../data/database.ts'
import { setTags } from '../remarks/remarks.ts'
import { momentOf, now } from '../time.ts'
import { type Teller, tellOfUpdates } from './records.ts'

/** What people write about something. Where one of these texts is forgotten, that does not compile. */
export type Texts = Record<Exclude<keyof WrittenFields, 'tags'>, string | null | undefined>

/** What can be read and searched. The `content` of a recording is only where its file lay on the device it comes from. */
export const textsToRead = ({ type, caption, location, content }: Row) =>
  ({ caption, location, content: type.endsWith('audio') ? null : content }) satisfies Texts

export interface NewPost extends Partial<Texts> {
  timelineUid: string
  /** Who adds it. */
  userUid: string
  type: string
  date: string | Date
  /** Centimetres. */
  height?: number | null
  /** Kilograms. */
  weight?: number | null
  /** Milliseconds. */
  duration?: number | null
  mediaUid?: string | null
  tags?: readonly string[] | null
}

/**
 * Gives the ids of the new posts, in the same order. They ascend: a Timeline shows posts of the same second by their ids,
 * and photos that were saved together, say from a chat, would be shuffled.
 */
export function createPosts(teller: Teller, posts: readonly NewPost[]): string[] {
  const { db } = teller
  const time = now()
  const uids = posts.map(() => randomUUID()).sort()
  for (const [i, uid] of uids.entries()) {
    const post = posts[i] as NewPost // each has its id
    const { timelineUid, userUid, type, date, height, weight, duration, mediaUid, tags, ...texts } = post
    const { caption, location, content, ...forgotten } = texts
    forgotten satisfies Record<string, never>
    db.run`
      INSERT INTO posts (uid, timelineUid, userUid, type, date, caption, location, content, height, weight,
        duration, mediaUid, createdAt, updatedAt)
      VALUES (${uid}, ${timelineUid}, ${userUid}, ${type}, ${momentOf(date)}, ${caption}, ${location}, ${content},
        ${height}, ${weight}, ${duration}, ${mediaUid}, ${time}, ${time})`
    if (tags) setTags(db, uid, tags)
  }
  tellOfUpdates(teller, uids)
  for (const timelineUid of new Set(posts.map((post) => post.timelineUid))) {
    tellOfHappening(teller, timelineUid, time)
  }
  return uids
}

/**
 * Every Timeline has one post of the service's own: the birth, or the day on which it is expected. It counts as created
 * when that day was saved last, by which apps tell a birth from a due date that has passed.
 */
export function keepBirthdayPost(db: Database, { timelineUid, userUid, birthday, name }: Row, isDaySaved: boolean) {
  const date = momentOf(birthday)
  const time = now()
  const { changes } = db.run`
    UPDATE posts SET date = ${date}, content = ${name}, updatedAt = ${time},
      createdAt = iif(${Number(isDaySaved)}, ${time}, createdAt)
    WHERE timelineUid = ${timelineUid} AND type = 'birthday'`
  if (changes) return
  db.run`
    INSERT INTO posts (uid, timelineUid, userUid, type, date, content, createdAt, updatedAt)
    VALUES (${randomUUID()}, ${timelineUid}, ${userUid}, 'birthday', ${date}, ${name}, ${time}, ${time})`
}
