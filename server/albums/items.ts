import { randomUUID } from 'node:crypto'
import { Refusal, refusals } from '../api/refusal.ts'
import type { Database, Row } from '../database.ts'
import { createPosts } from '../posts/create.ts'
import type { Context } from '../service.ts'
import { momentOf, now } from '../time.ts'
import { cardCapacity, cardOf, touchItems } from './records.ts'

export interface NewItem {
  cardUid: string
  /** Who adds it. */
  userUid: string
  type: string
  date: string | Date
  caption?: string | null
  location?: string | null
  journalText?: string | null
  /** Milliseconds. */
  duration?: number | null
  /** Its place in the card. Without one it comes last. */
  position?: number
  mediaUid?: string | null
  /** The post of the Timeline that shows the same. */
  postUid?: string | null
  tags?: readonly string[]
}

/** Puts items into cards. Refuses to fill a card with more than it holds. Gives their ids. */
export function addItems(db: Database, items: readonly NewItem[]): string[] {
  const time = now()
  const uids = items.map((item) => {
    const held = db.get`
      SELECT count(*) AS count, coalesce(max(position), -1) AS last FROM albumItems
      WHERE cardUid = ${item.cardUid} AND deletedAt IS NULL`
    if (held?.count >= cardCapacity) throw new Refusal(refusals.cardIsFull)
    const uid = randomUUID()
    db.run`
      INSERT INTO albumItems (uid, cardUid, userUid, type, date, caption, location, journalText, duration, position,
        mediaUid, postUid, createdAt, updatedAt)
      VALUES (${uid}, ${item.cardUid}, ${item.userUid}, ${item.type}, ${momentOf(item.date)},
        ${item.caption}, ${item.location}, ${item.journalText}, ${item.duration}, ${item.position ?? held?.last + 1},
        ${item.mediaUid}, ${item.postUid}, ${time}, ${time})`
    if (item.tags) tagItem(db, uid, item.tags)
    return uid
  })
  touchItems(db, uids)
  return uids
}

export function tagItem(db: Database, itemUid: string, tags: readonly string[]) {
  db.run`DELETE FROM albumItemTags WHERE itemUid = ${itemUid}`
  for (const tag of tags) db.run`INSERT OR IGNORE INTO albumItemTags VALUES (${itemUid}, ${tag}, ${now()})`
}

/** Shows items on their Timeline too, unless they are there already. */
export function copyToTimeline(context: Context, uids: readonly string[]) {
  const { db, user } = context
  for (const uid of uids) {
    const item = db.get`SELECT * FROM albumItems WHERE uid = ${uid}` as Row
    if (item.postUid) continue
    const tags = db.all`SELECT name FROM albumItemTags WHERE itemUid = ${uid} ORDER BY rowid`.map(({ name }) => name)
    const [postUid] = createPosts(context, [
      {
        timelineUid: cardOf(db, item.cardUid).timelineUid,
        userUid: user.uid,
        type: item.type,
        date: item.date,
        caption: item.caption,
        location: item.location,
        content: item.journalText,
        duration: item.duration,
        mediaUid: item.mediaUid,
        tags,
      },
    ])
    db.run`UPDATE albumItems SET postUid = ${postUid} WHERE uid = ${uid}`
  }
  touchItems(db, uids)
}
