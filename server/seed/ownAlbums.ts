/*
 * Builds a subject's custom albums from a list of descriptions: each album is created first, then
 * its cards, then an item for each post whose tags match the card, since each level needs the uid
 * of the one above.
 */
import { createAlbum, createCard, createItem } from '../albums/create.ts'
import { cardCapacity } from '../albums/records.ts'
import type { Database, Row } from '../data/database.ts'
import type { albumsOfMia } from './story/albums.ts'

/** Puts a subject's albums together from the posts of its Timeline. */
export function addOwnAlbums(db: Database, { timelineUid, userUid }: Row, albums: typeof albumsOfMia) {
  // The last album is created first; toReversed works on a copy, so the shared list keeps its
  // order.
  for (const { name, color, cover, isPrivate, cards } of albums.toReversed()) {
    const albumUid = createAlbum(db, {
      timelineUid,
      name,
      type: 'custom',
      colorId: color,
      coverUid: `cover-${cover}`,
      isPublic: isPrivate ? 0 : 1,
    })
    for (const [position, card] of cards.entries()) {
      const cardUid = createCard(db, { albumUid, name: card.name, coverUid: `cover-${card.cover}`, position })
      // DISTINCT keeps a post with two matching tags from appearing twice; beyond cardCapacity the
      // latest posts are left out.
      const posts = db.all`
        SELECT DISTINCT posts.* FROM posts JOIN tags ON about = uid
        WHERE timelineUid = ${timelineUid} AND name IN (SELECT value FROM json_each(${card.tags}))
        ORDER BY date LIMIT ${cardCapacity}`
      for (const { uid: postUid, type, date, caption, location, content: journalText, duration, mediaUid } of posts) {
        const entry = { date, caption, location, journalText, duration, mediaUid }
        createItem(db, { ...entry, cardUid, userUid, postUid, type: `brisvale:${type}` })
      }
    }
  }
}
