import { Refusal, refusals } from '../api/refusal.ts'
import type { Database, Row } from '../database.ts'
import { forgetUnshownFiles } from '../media/cleanup.ts'
import { touchPosts } from '../posts/records.ts'
import { now } from '../time.ts'

/** How many items a card holds. */
export const cardCapacity = 10

const json = JSON.stringify

export function albumOf(db: Database, uid: string): Row {
  const album = db.get`SELECT * FROM albums WHERE uid = ${uid} AND deletedAt IS NULL`
  if (!album) throw new Refusal(refusals.albumNotExist)
  return album
}

/** A card with its Timeline and whether its album is public. */
export function cardOf(db: Database, uid: string): Row {
  const card = db.get`
    SELECT albumCards.*, timelineUid, isPublic, albums.deletedAt AS albumDeletedAt
    FROM albumCards JOIN albums ON albums.uid = albumUid WHERE albumCards.uid = ${uid}`
  if (card?.albumDeletedAt) throw new Refusal(refusals.albumNotExist)
  if (!card || card.deletedAt) throw new Refusal(refusals.cardNotExist)
  return card
}

/** Items with the same of theirs. Throws when one of them is gone. */
export function itemsOf(db: Database, uids: readonly string[]): Row[] {
  const items = db.all`
    SELECT albumItems.*, albumUid, timelineUid, isPublic FROM albumItems
    JOIN albumCards ON albumCards.uid = cardUid JOIN albums ON albums.uid = albumUid
    WHERE albumItems.uid IN (SELECT value FROM json_each(${json(uids)}))`
  for (const { cardUid } of items) cardOf(db, cardUid)
  if (items.some((item) => item.deletedAt) || items.length < new Set(uids).size) {
    throw new Refusal(refusals.contentNotExist)
  }
  return items
}

/** Has the next sync of every device carry these albums. Whatever is changed in one, the change ends here. */
export function touchAlbums(db: Database, uids: readonly string[]) {
  db.run`UPDATE albums SET updatedAt = ${now()} WHERE uid IN (SELECT value FROM json_each(${json(uids)}))`
}

export function touchCards(db: Database, uids: readonly string[]) {
  db.run`UPDATE albumCards SET updatedAt = ${now()} WHERE uid IN (SELECT value FROM json_each(${json(uids)}))`
  const albums = db.all`SELECT albumUid AS uid FROM albumCards JOIN json_each(${json(uids)}) ON uid = value`
  touchAlbums(db, uidsOf(albums))
}

export function touchItems(db: Database, uids: readonly string[]) {
  db.run`UPDATE albumItems SET updatedAt = ${now()} WHERE uid IN (SELECT value FROM json_each(${json(uids)}))`
  const cards = db.all`SELECT cardUid AS uid FROM albumItems JOIN json_each(${json(uids)}) ON uid = value`
  touchCards(db, uidsOf(cards))
}

const uidsOf = (rows: Row[]): string[] => rows.map(({ uid }) => uid)

/** The same for the posts that say in which card they are too. */
export function touchPostsOfItems(db: Database, uids: readonly string[]) {
  const posts = db.all`
    SELECT postUid AS uid FROM albumItems JOIN json_each(${json(uids)}) ON uid = value WHERE postUid IS NOT NULL`
  touchPosts(db, uidsOf(posts))
}

export const touchPostsOfCards = (db: Database, uids: readonly string[]) => touchPostsOfItems(db, itemsIn(db, uids))

const itemsIn = (db: Database, cards: readonly string[]) =>
  uidsOf(db.all`SELECT uid FROM albumItems JOIN json_each(${json(cards)}) ON cardUid = value`)

/** Lets the items and albums show a file that has arrived, or that can now be shown in every size. */
export function touchAlbumsOfMedia(db: Database, mediaUid: string) {
  const shown = uidsOf(db.all`SELECT uid FROM media WHERE ${mediaUid} IN (uid, replaces)`)
  touchItems(db, uidsOf(db.all`SELECT albumItems.uid FROM albumItems JOIN json_each(${shown}) ON mediaUid = value`))
  touchAlbums(db, uidsOf(db.all`SELECT albums.uid FROM albums JOIN json_each(${shown}) ON mediaUid = value`))
}

/** Posts that are no more leave their items in the albums. */
export function forgetPosts(db: Database, uids: readonly string[]) {
  const items = db.all`SELECT uid FROM albumItems JOIN json_each(${json(uids)}) ON postUid = value`
  db.run`UPDATE albumItems SET postUid = NULL WHERE postUid IN (SELECT value FROM json_each(${json(uids)}))`
  touchItems(db, uidsOf(items))
}

export function deleteAlbum(db: Database, uid: string) {
  db.run`UPDATE albums SET deletedAt = ${now()}, mediaUid = NULL WHERE uid = ${uid}`
  deleteCards(db, uidsOf(db.all`SELECT uid FROM albumCards WHERE albumUid = ${uid}`))
  touchAlbums(db, [uid])
}

export function deleteCards(db: Database, uids: readonly string[]) {
  db.run`
    UPDATE albumCards SET deletedAt = ${now()}
    WHERE uid IN (SELECT value FROM json_each(${json(uids)})) AND deletedAt IS NULL`
  deleteItems(db, itemsIn(db, uids))
  touchCards(db, uids)
}

export function deleteItems(db: Database, uids: readonly string[]) {
  db.run`
    UPDATE albumItems SET deletedAt = ${now()}, caption = NULL, location = NULL, journalText = NULL, mediaUid = NULL
    WHERE uid IN (SELECT value FROM json_each(${json(uids)})) AND deletedAt IS NULL`
  touchItems(db, uids)
  touchPostsOfItems(db, uids)
  forgetUnshownFiles(db)
  return true
}

/**
 * Gives the places of a list after some of it was put in another order. What was not on the screen meanwhile, because
 * of a filter or because somebody has just added it, stays where it is.
 */
export function reordered(all: readonly Row[], chosen: readonly { uid: string; order: number }[]): string[] {
  const present = new Set(uidsOf([...all]))
  const moved = chosen.filter(({ uid }) => present.has(uid)).toSorted((a, b) => a.order - b.order)
  const isMoved = new Set(moved.map(({ uid }) => uid))
  return all.map(({ uid }) => (isMoved.has(uid) ? moved.shift()?.uid : uid) as string)
}
