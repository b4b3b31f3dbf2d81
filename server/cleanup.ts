import type { Database } from './database.ts'

/**
 * Forgets what is left of deleted posts, items, albums, subjects and accounts: remarks on them, and files that nothing
 * shows any more. A file that is still to come is kept for its sender.
 */
export function forgetLeftovers(db: Database) {
  db.run`DELETE FROM comments WHERE NOT EXISTS (SELECT 1 FROM shownRecords WHERE uid = about)`
  db.run`DELETE FROM likes WHERE NOT EXISTS (SELECT 1 FROM shownRecords WHERE uid = about)`
  db.run`DELETE FROM toldLikes WHERE NOT EXISTS (SELECT 1 FROM shownRecords WHERE uid = about)`
  db.run`DELETE FROM tags WHERE NOT EXISTS (SELECT 1 FROM shownRecords WHERE uid = about)`
  db.run`
    DELETE FROM media WHERE (isStored OR userUid IS NULL) AND key NOT LIKE 'samples/%'
      AND uid NOT IN (SELECT uid FROM filesInUse)`
}
