import { randomUUID } from 'node:crypto'
import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import type { Database, Row } from '../data/database.ts'
import type { Texts } from '../posts/create.ts'
import { setTags } from '../remarks/remarks.ts'
import { momentOf, now } from '../time.ts'
import { milestoneAlbums } from './milestones/index.ts'
import { cardCapacity, touchAlbums, touchItems } from './records.ts'

interface NewAlbum {
  timelineUid: string
  type: 'brisvale' | 'custom'
  /** The milestone that names it. */
  milestone?: string
  name?: string
  isPublic: number
  colorId: string
  coverUid?: string | null
  mediaUid?: string | null
  /** Its place among the others. Without one it comes first. */
  position?: number
}

/** Gives the id of the new album. */
export function createAlbum(db: Database, album: NewAlbum): string {
  const uid = randomUUID()
  const time = now()
  const { timelineUid, milestone, name, isPublic, colorId, coverUid, mediaUid } = album
  const first = db.get`SELECT min(position) AS position FROM albums WHERE timelineUid = ${timelineUid}`
  db.run`
    INSERT INTO albums (uid, timelineUid, type, milestone, name, position, isPublic, colorId, coverUid, mediaUid,
      createdAt, updatedAt, openedAt)
    VALUES (${uid}, ${timelineUid}, ${album.type}, ${milestone}, ${name}, ${album.position ?? (first?.position ?? 1) - 1},
      ${isPublic}, ${colorId}, ${coverUid}, ${mediaUid}, ${time}, ${time}, ${isPublic ? time : null})`
  return uid
}

interface NewCard {
  albumUid: string
  milestone?: string
  name?: string
  coverUid?: string | null
  position?: number
}

/** Gives the id of the new card. */
export function createCard(db: Database, { albumUid, milestone, name, coverUid, position }: NewCard): string {
  const uid = randomUUID()
  const time = now()
  const first = db.get`SELECT min(position) AS position FROM albumCards WHERE albumUid = ${albumUid}`
  db.run`
    INSERT INTO albumCards (uid, albumUid, milestone, name, position, coverUid, createdAt, updatedAt)
    VALUES (${uid}, ${albumUid}, ${milestone}, ${name}, ${position ?? (first?.position ?? 1) - 1}, ${coverUid}, ${time},
      ${time})`
  touchAlbums(db, [albumUid])
  return uid
}

/** Those of an item: the story has another name. */
export type ItemTexts = Omit<Texts, 'content'> & { journalText: Texts['content'] }

interface NewItem extends Partial<ItemTexts> {
  cardUid: string
  /** Who adds it. */
  userUid: string
  type: string
  date: string | Date
  /** Milliseconds. */
  duration?: number | null
  /** Its place in the card. Without one it comes last. */
  position?: number
  mediaUid?: string | null
  /** The post of the Timeline that shows the same. */
  postUid?: string | null
  tags?: readonly string[]
  /** The same for all that is added at once. */
  addedAt?: string
}

/** Refuses to fill a card with more than it holds. Gives the id of the new item. */
export function createItem(db: Database, item: NewItem): string {
  const { cardUid, userUid, type, date, duration, position, mediaUid, postUid, tags, addedAt, ...texts } = item
  const { caption, location, journalText, ...forgotten } = texts
  forgotten satisfies Record<string, never>
  const held = db.get`
    SELECT count(*) AS count, coalesce(max(position), -1) AS last FROM albumItems
    WHERE cardUid = ${cardUid} AND deletedAt IS NULL`
  if (held?.count >= cardCapacity) throw new Refusal(ERROR_MESSAGE.CARD_IS_FULL)
  const uid = randomUUID()
  const time = addedAt ?? now()
  db.run`
    INSERT INTO albumItems (uid, cardUid, userUid, type, date, caption, location, journalText, duration, position,
      mediaUid, postUid, createdAt, updatedAt)
    VALUES (${uid}, ${cardUid}, ${userUid}, ${type}, ${momentOf(date)}, ${caption}, ${location}, ${journalText},
      ${duration}, ${position ?? held?.last + 1}, ${mediaUid}, ${postUid}, ${time}, ${time})`
  if (tags) setTags(db, uid, tags)
  touchItems(db, [uid])
  return uid
}

/**
 * Gives a Timeline the milestone albums for its subject. Those that it has had before stay as they are. Who is born today
 * is there from the first minute of that day, wherever the family is.
 */
export function giveMilestoneAlbums(db: Database, { timelineUid, type, birthday }: Row, today: string) {
  const kind = type === 'pet' ? 'pet' : birthday.slice(0, 10) > today ? 'expected' : 'born'
  for (const [position, { key: milestone, color, ...album }] of milestoneAlbums.entries()) {
    if (!album.for.includes(kind)) continue
    if (db.get`SELECT 1 FROM albums WHERE timelineUid = ${timelineUid} AND milestone = ${milestone}`) continue
    const albumUid = createAlbum(db, {
      timelineUid,
      milestone,
      position,
      type: 'brisvale',
      isPublic: 1,
      colorId: color,
    })
    for (const [place, { key }] of album.cards.entries()) createCard(db, { albumUid, milestone: key, position: place })
  }
}
