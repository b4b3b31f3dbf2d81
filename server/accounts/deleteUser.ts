/*
 * Deletes a user in one transaction, along with the files that only their own Timelines, albums or
 * pictures show, and then removes from storage what the database no longer mentions. The order
 * matters: whatever has to be known about the user is read before their rows go, and storage is
 * touched only after the transaction has succeeded.
 */
import { touchItems } from '../albums/records.ts'
import type { Database } from '../database.ts'
import { touchPosts } from '../posts/records.ts'
import type { Service } from '../service.ts'

/**
 * Forgets a user and everything that was theirs. What they added to the Timelines of others stays there: it belongs
 * to that family now.
 */
export function deleteUser({ db, storage }: Pick<Service, 'db' | 'storage'>, uid: string) {
  const keysBefore = keysOf(db)

  db.atOnce(() => {
    // Collected now, because the user's comments and likes are what leads to these posts. UNION
    // drops duplicates, so a post that was both liked and commented on comes up once.
    const posts = db.all`
      SELECT uid FROM posts WHERE userUid = ${uid} UNION SELECT postUid FROM comments WHERE userUid = ${uid}
      UNION SELECT postUid FROM likes WHERE userUid = ${uid}`
    const items = db.all`
      SELECT uid FROM albumItems WHERE userUid = ${uid} UNION SELECT itemUid FROM albumComments WHERE userUid = ${uid}
      UNION SELECT itemUid FROM albumLikes WHERE userUid = ${uid}`
    // Has to come before the next update, since filesOf skips media without a user. It compares
    // the lowest and highest owner of the places that show a file: if both are this user, the file
    // goes; if a Timeline of somebody else shows it too, they differ and it stays.
    const files = filesOf(db, uid)

    // Cuts the tie to the user, so that uploads which others still show can outlast them.
    db.run`UPDATE media SET userUid = NULL WHERE userUid = ${uid}`
    // Invitations that the user made pass to the owner of the Timeline.
    db.run`
      UPDATE invitees SET createdBy = (SELECT userUid FROM subjects WHERE timelineUid = invitees.timelineUid)
      WHERE createdBy = ${uid}`
    db.run`DELETE FROM users WHERE uid = ${uid}`
    // Passed as JSON, a list of any length takes a single parameter.
    db.run`DELETE FROM media WHERE uid IN (SELECT value FROM json_each(${JSON.stringify(files)}))`
    touchPosts(
      db,
      posts.map((post) => post.uid),
    )
    touchItems(
      db,
      items.map((item) => item.uid),
    )
  })

  const kept = new Set(keysOf(db))
  // A removed file cannot be rolled back, hence the place after the transaction. Comparing keys
  // also catches rows that went along with others, and spares a key that another row still uses.
  for (const key of keysBefore) if (!kept.has(key)) storage.remove(key)
}

/**
 * A table that comes to hold storage keys has to be added here, or its files stay behind.
 */
const keysOf = (db: Database): string[] =>
  db.all`
    SELECT key FROM media UNION SELECT key FROM mediaSizes UNION SELECT key FROM timelineExports`.map(({ key }) => key)

/** The files that nobody but this user shows, on a Timeline, in an album or as a picture. */
const filesOf = (db: Database, userUid: string): string[] =>
  db.all`
    WITH shown (mediaUid, owner) AS (
      SELECT posts.mediaUid, subjects.userUid FROM posts JOIN subjects USING (timelineUid)
      UNION SELECT albums.mediaUid, subjects.userUid FROM albums JOIN subjects USING (timelineUid)
      UNION SELECT albumItems.mediaUid, subjects.userUid FROM albumItems
        JOIN albumCards ON albumCards.uid = cardUid JOIN albums ON albums.uid = albumUid JOIN subjects USING (timelineUid)
      UNION SELECT mediaUid, userUid FROM subjects
      UNION SELECT mediaUid, userUid FROM timelineGroups
      UNION SELECT mediaUid, uid FROM users
    )
    SELECT mediaUid FROM shown JOIN media ON media.uid = mediaUid WHERE media.userUid IS NOT NULL
    GROUP BY mediaUid HAVING min(owner) = ${userUid} AND max(owner) = ${userUid}`.map(({ mediaUid }) => mediaUid)
