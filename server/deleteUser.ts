/*
 * Removes a user in one transaction and afterwards the stored files that no row names any more.
 * Whatever the later steps need is read while the user's rows still exist: the file keys, the
 * records of others in which they had a part, and the media that were used only for what was
 * theirs. The keys are read again at the end, and the difference is deleted.
 */
import { rmSync } from 'node:fs'
import { touchItems } from './albums/records.ts'
import { touchPosts } from './posts.ts'
import type { Service } from './service.ts'

/**
 * Forgets a user and everything that was theirs. What they added to the Timelines of others stays there: it belongs
 * to that family now.
 */
export function deleteUser({ db, storage }: Pick<Service, 'db' | 'storage'>, uid: string) {
  const uidsOf = (rows: { uid?: string }[]) => JSON.stringify(rows.map((row) => row.uid))
  const keysOf = () =>
    db.all`
      SELECT key FROM media UNION SELECT key FROM mediaSizes
      UNION SELECT key FROM timelineExports`.map(({ key }) => key as string)
  const keysBefore = keysOf()

  db.atOnce(() => {
    const postsOfOthers = uidsOf(db.all`
      SELECT posts.uid FROM posts JOIN subjects USING (timelineUid) WHERE subjects.userUid <> ${uid}`)
    const touched = db.all`
      SELECT value AS uid FROM json_each(${postsOfOthers}) JOIN posts ON posts.uid = value
      WHERE userUid = ${uid} OR value IN (SELECT postUid FROM comments WHERE userUid = ${uid})
        OR value IN (SELECT postUid FROM likes WHERE userUid = ${uid})`
    const itemsOfOthers = uidsOf(db.all`
      SELECT albumItems.uid FROM albumItems JOIN albumCards ON albumCards.uid = cardUid
      JOIN albums ON albums.uid = albumUid JOIN subjects USING (timelineUid) WHERE subjects.userUid <> ${uid}`)
    const touchedItems = db.all`
      SELECT value AS uid FROM json_each(${itemsOfOthers}) JOIN albumItems ON albumItems.uid = value
      WHERE userUid = ${uid} OR value IN (SELECT itemUid FROM albumComments WHERE userUid = ${uid})
        OR value IN (SELECT itemUid FROM albumLikes WHERE userUid = ${uid})`
    // SQLite works through a compound query from left to right, so both EXCEPT apply to the whole
    // union: of the files a, b and c, with b also in a post on somebody else's Timeline, a and c
    // remain. This must come before the update below, after which userUid no longer matches.
    const ownFiles = uidsOf(db.all`
      SELECT uid FROM media WHERE userUid = ${uid} AND uid IN (
        SELECT posts.mediaUid FROM posts JOIN subjects USING (timelineUid) WHERE subjects.userUid = ${uid}
        UNION SELECT albumItems.mediaUid FROM albumItems JOIN albumCards ON albumCards.uid = cardUid
        JOIN albums ON albums.uid = albumUid JOIN subjects USING (timelineUid) WHERE subjects.userUid = ${uid}
        UNION SELECT albums.mediaUid FROM albums JOIN subjects USING (timelineUid) WHERE subjects.userUid = ${uid}
        UNION SELECT mediaUid FROM subjects WHERE userUid = ${uid}
        UNION SELECT mediaUid FROM timelineGroups WHERE userUid = ${uid}
        UNION SELECT mediaUid FROM users WHERE uid = ${uid}
        EXCEPT SELECT mediaUid FROM posts JOIN json_each(${postsOfOthers}) ON uid = value
        EXCEPT SELECT mediaUid FROM albumItems JOIN json_each(${itemsOfOthers}) ON uid = value)`)

    db.run`UPDATE media SET userUid = NULL WHERE userUid = ${uid}`
    // On the user's own Timelines the subquery gives the same uid again, so only invitations to
    // Timelines of others change hands.
    db.run`
      UPDATE invitees SET createdBy = (SELECT userUid FROM subjects WHERE timelineUid = invitees.timelineUid)
      WHERE createdBy = ${uid}`
    db.run`DELETE FROM users WHERE uid = ${uid}`
    db.run`DELETE FROM media WHERE uid IN (SELECT value FROM json_each(${ownFiles}))`
    touchPosts(
      db,
      touched.map((post) => post.uid),
    )
    touchItems(
      db,
      touchedItems.map((item) => item.uid),
    )
  })

  const kept = new Set(keysOf())
  // Removed files can't be rolled back, so they go last: when the transaction throws, this is not
  // reached. A file that is already missing is no error.
  for (const key of keysBefore) if (!kept.has(key)) rmSync(storage.file(key), { force: true })
}
