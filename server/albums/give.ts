/*
 * Creates the milestone albums and their cards on a Timeline, choosing those meant for a pet, a
 * child that is expected or one that is born.
 */
import { randomUUID } from 'node:crypto'
import { type Database, now, type Row } from '../database.ts'
import { milestoneAlbums } from './milestones/index.ts'

/** Gives a Timeline the milestone albums for its subject. Those that it has had before stay as they are. */
export function giveMilestoneAlbums(db: Database, { timelineUid, type, birthday }: Row) {
  const kind = type === 'pet' ? 'pet' : birthday > new Date().toISOString() ? 'expected' : 'born'
  const time = now()
  // The position is the place in the whole list, so albums skipped for another kind leave gaps in
  // the numbers.
  for (const [position, album] of milestoneAlbums.entries()) {
    if (!album.for.includes(kind)) continue
    // Deleted albums count too, as their rows keep the milestone; one that was thrown away does
    // not come back.
    if (db.get`SELECT 1 FROM albums WHERE timelineUid = ${timelineUid} AND milestone = ${album.key}`) continue
    const albumUid = randomUUID()
    db.run`
      INSERT INTO albums (uid, timelineUid, type, milestone, position, isPublic, colorId, createdAt, updatedAt, openedAt)
      VALUES (${albumUid}, ${timelineUid}, 'brisvale', ${album.key}, ${position}, 1, ${album.color}, ${time}, ${time},
        ${time})`
    for (const [place, card] of album.cards.entries()) {
      db.run`
        INSERT INTO albumCards (uid, albumUid, milestone, position, createdAt, updatedAt)
        VALUES (${randomUUID()}, ${albumUid}, ${card.key}, ${place}, ${time}, ${time})`
    }
  }
}
