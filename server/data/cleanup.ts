import { now } from '../time.ts'
import type { Database } from './database.ts'

const aWeek = 7 * 24 * 3600

/**
 * Forgets what is left of deleted posts, items, albums, subjects and accounts: remarks on them, and files that nothing
 * shows any more. A file that is still to come is kept for its sender, for a week.
 */
export function forgetLeftovers(db: Database) {
  db.run`DELETE FROM comments WHERE NOT EXISTS (SELECT 1 FROM shownRecords WHERE uid = about)`
  db.run`DELETE FROM likes WHERE NOT EXISTS (SELECT 1 FROM shownRecords WHERE uid = about)`
  db.run`DELETE FROM toldLikes WHERE NOT EXISTS (SELECT 1 FROM shownRecords WHERE uid = about)`
  db.run`DELETE FROM tags WHERE NOT EXISTS (SELECT 1 FROM shownRecords WHERE uid = about)`
  db.run`
    DELETE FROM media WHERE (isStored OR userUid IS NULL OR createdAt < ${now(-aWeek)}) AND key NOT LIKE 'samples/%'
      AND uid NOT IN (SELECT uid FROM filesInUse)`
  db.run`DELETE FROM freedFiles`
  db.wipe()
}

/** To be called after each change: a picture that was replaced or taken away goes with it. */
export function forgetFreedFiles(db: Database) {
  if (db.get`SELECT 1 FROM freedFiles`) forgetLeftovers(db)
}
