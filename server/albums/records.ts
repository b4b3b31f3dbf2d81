import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import { forgetLeftovers } from '../data/cleanup.ts'
import type { Database, Row } from '../data/database.ts'
import { type Teller, tellOfChanges, touchPosts } from '../posts/records.ts'
import { now } from '../time.ts'

/** How many items a card holds. */
export const cardCapacity = 10

export function albumOf(db: Database, uid: string): Row {
  const album = db.get`SELECT * FROM albums WHERE uid = ${uid} AND deletedAt IS NULL`
  if (!album) throw new Refusal(ERROR_MESSAGE.ALBUM_NOT_EXIST)
  return album
}

/** A card with its Timeline and whether its album is public. */
export function cardOf(db: Database, uid: string): Row {
  const card = db.get`
    SELECT albumCards.*, timelineUid, isPublic, albums.deletedAt AS albumDeletedAt
    FROM albumCards JOIN albums ON albums.uid = albumUid WHERE albumCards.uid = ${uid}`
  if (card?.albumDeletedAt) throw new Refusal(ERROR_MESSAGE.ALBUM_NOT_EXIST)
  if (!card || card.deletedAt) throw new Refusal(ERROR_MESSAGE.CARD_NOT_EXIST)
  return card
}

/** An item with its album and the same of that. */
export function itemOf(db: Database, uid: string): Row {
  const item = db.get`SELECT * FROM albumItems WHERE uid = ${uid}`
  const { albumUid, timelineUid, isPublic } = item ? cardOf(db, item.cardUid) : ({} as Row)
  if (!item || item.deletedAt) throw new Refusal(ERROR_MESSAGE.CONTENT_NOT_EXIST)
  return { ...item, albumUid, timelineUid, isPublic }
}

const uidsOf = (rows: readonly Row[]): string[] => rows.map(({ uid }) => uid)

/** Has the next sync of every device carry these albums. Whatever is changed in one, the change ends here. */
export function touchAlbums(db: Database, uids: readonly string[]) {
  db.run`UPDATE albums SET updatedAt = ${now()} WHERE uid IN (SELECT value FROM json_each(${uids}))`
}

export function touchCards(db: Database, uids: readonly string[]) {
  const cards = db.all`
    UPDATE albumCards SET updatedAt = ${now()} WHERE uid IN (SELECT value FROM json_each(${uids})) RETURNING albumUid`
  const albums = cards.map(({ albumUid }) => albumUid)
  touchAlbums(db, albums)
}

/** Touches the posts too that say in which card they are. */
export function touchItems(db: Database, uids: readonly string[]) {
  const items = db.all`
    UPDATE albumItems SET updatedAt = ${now()} WHERE uid IN (SELECT value FROM json_each(${uids}))
    RETURNING cardUid, postUid`
  const cards = items.map(({ cardUid }) => cardUid)
  const posts = items.flatMap(({ postUid }) => postUid ?? [])
  touchCards(db, cards)
  touchPosts(db, posts)
}

/** Touches the posts that say they are in these cards, for what they tell of a card and its album. */
export function touchPostsIn(db: Database, cards: readonly string[]) {
  const items = db.all`SELECT postUid FROM albumItems WHERE cardUid IN (SELECT value FROM json_each(${cards}))`
  const posts = items.flatMap(({ postUid }) => postUid ?? [])
  touchPosts(db, posts)
}

/** Touches what shows a file. */
export function touchAlbumsOfMedia(db: Database, mediaUid: string) {
  const items = db.all`
    SELECT uid FROM albumItems WHERE mediaUid IN (SELECT uid FROM media WHERE uid = ${mediaUid} OR replaces = ${mediaUid})`
  const albums = db.all`
    SELECT uid FROM albums WHERE mediaUid IN (SELECT uid FROM media WHERE uid = ${mediaUid} OR replaces = ${mediaUid})`
  touchItems(db, uidsOf(items))
  touchAlbums(db, uidsOf(albums))
}

/** Posts that are no more leave their items in the albums. */
export function forgetPosts(db: Database, uids: readonly string[]) {
  const items = db.all`
    UPDATE albumItems SET postUid = NULL WHERE postUid IN (SELECT value FROM json_each(${uids})) RETURNING uid`
  touchItems(db, uidsOf(items))
}

export const cardsIn = (db: Database, albumUid: string) =>
  uidsOf(db.all`SELECT uid FROM albumCards WHERE albumUid = ${albumUid}`)

export function deleteAlbum(teller: Teller, uid: string) {
  const { db } = teller
  db.run`UPDATE albums SET deletedAt = ${now()}, name = NULL, mediaUid = NULL WHERE uid = ${uid} AND deletedAt IS NULL`
  deleteCards(teller, cardsIn(db, uid))
  touchAlbums(db, [uid])
}

export function deleteCards(teller: Teller, uids: readonly string[]) {
  const { db } = teller
  db.run`
    UPDATE albumCards SET deletedAt = ${now()}, name = NULL
    WHERE uid IN (SELECT value FROM json_each(${uids})) AND deletedAt IS NULL`
  const items = db.all`SELECT uid FROM albumItems WHERE cardUid IN (SELECT value FROM json_each(${uids}))`
  deleteItems(teller, uidsOf(items))
  touchCards(db, uids)
}

/** Their posts stay, and say no more that they are in a card. Whoever has the album open sees the items leave at once. */
export function deleteItems(teller: Teller, uids: readonly string[]) {
  const { db } = teller
  const items = db.all`
    UPDATE albumItems SET deletedAt = ${now()}, caption = NULL, location = NULL, journalText = NULL, mediaUid = NULL
    WHERE uid IN (SELECT value FROM json_each(${uids})) AND deletedAt IS NULL RETURNING cardUid`
  const cards = items.map(({ cardUid }) => cardUid)
  touchItems(db, uids)
  forgetLeftovers(db)
  const timelines = db.all`
    SELECT DISTINCT timelineUid FROM albums JOIN albumCards ON albumUid = albums.uid
    WHERE albumCards.uid IN (SELECT value FROM json_each(${cards}))`
  for (const { timelineUid } of timelines) tellOfChanges(teller, timelineUid)
}

/**
 * Gives a list after some of it was put in another order. What was not on the screen meanwhile, because of a filter or
 * because somebody has just added it, stays where it is.
 */
export function reordered(all: readonly Row[], chosen: readonly { uid: string; order: number }[]): string[] {
  const present = new Set(uidsOf(all))
  const moved = chosen.filter(({ uid }) => present.has(uid)).toSorted((a, b) => a.order - b.order)
  const isMoved = new Set(moved.map(({ uid }) => uid))
  return all.map(({ uid }) => (isMoved.has(uid) ? moved.shift()?.uid : uid) as string)
}
