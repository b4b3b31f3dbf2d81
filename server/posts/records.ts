import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import type { Database, Row } from '../data/database.ts'
import type { Events } from '../events.ts'
import { peopleOf } from '../subjects/permissions.ts'
import { now } from '../time.ts'

export function postOf(db: Database, uid: string): Row {
  const post = db.get`SELECT * FROM posts WHERE uid = ${uid} AND deletedAt IS NULL`
  if (!post) throw new Refusal(ERROR_MESSAGE.POST_NOT_EXIST)
  return post
}

/** Has the next sync of every device carry these posts. Whatever a post shows, a change of it ends here. */
export function touchPosts(db: Database, uids: readonly string[]) {
  db.run`UPDATE posts SET updatedAt = ${now()} WHERE uid IN (SELECT value FROM json_each(${uids}))`
}

/** The same for the posts that show a file. */
export function touchPostsOfMedia(db: Database, mediaUid: string) {
  db.run`
    UPDATE posts SET updatedAt = ${now()}
    WHERE mediaUid IN (SELECT uid FROM media WHERE uid = ${mediaUid} OR replaces = ${mediaUid})`
}

/** Tells everybody but the one who made them that there are changes on the Timelines of these posts. */
export function tellOfUpdates(
  { db, events }: { db: Database; events: Events },
  postUids: readonly string[],
  byUser?: string,
) {
  const timelines = db.all`
    SELECT DISTINCT timelineUid FROM posts WHERE uid IN (SELECT value FROM json_each(${postUids}))`
  for (const { timelineUid } of timelines) {
    for (const userUid of peopleOf(db, timelineUid)) {
      if (userUid !== byUser) events.publish(userUid, 'updates', { msg: 'updated', timelineUid })
    }
  }
}
