import type { Database } from './database.ts'
import type { Storage } from './media/storage.ts'

/**
 * Forgets what is left of deleted posts, items, albums, subjects and accounts: remarks on them, and files that nothing
 * shows any more. A file that is still to come is kept for its sender.
 */
export function forgetLeftovers(db: Database) {
  db.run`DELETE FROM comments WHERE about NOT IN (SELECT uid FROM posts UNION ALL SELECT uid FROM albumItems)`
  db.run`DELETE FROM likes WHERE about NOT IN (SELECT uid FROM posts UNION ALL SELECT uid FROM albumItems)`
  db.run`DELETE FROM toldLikes WHERE about NOT IN (SELECT uid FROM posts UNION ALL SELECT uid FROM albumItems)`
  db.run`DELETE FROM tags WHERE about NOT IN (SELECT uid FROM posts UNION ALL SELECT uid FROM albumItems)`
  db.run`
    DELETE FROM media WHERE (isStored OR userUid IS NULL) AND key NOT LIKE 'samples/%' 
      AND uid NOT IN (SELECT uid FROM filesInUse)`
}

/** Removes the files whose records are gone for good. To be called when no change can be taken back any more. */
export function removeFormerFiles({ db, storage }: { db: Database; storage: Storage }) {
  if (!db.get`SELECT 1 FROM formerKeys`) return
  const former = db.all`SELECT key FROM formerKeys WHERE key NOT IN (SELECT key FROM keysInUse)`
  for (const { key } of former) storage.remove(key)
  db.run`DELETE FROM formerKeys`
}
