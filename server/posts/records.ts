import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { Database, Row } from '../data/database.ts'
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

/** Who has changed something, as far as they are known. */
export type Teller = Pick<Context, 'db' | 'events' | 'session'>

/** Tells every phone but the one on which they were made that there are changes on a Timeline. */
export function tellOfChanges({ db, events, session: bySession }: Teller, timelineUid: string) {
  for (const userUid of peopleOf(db, timelineUid)) {
    events.publish(userUid, 'updates', { msg: 'updated', timelineUid, bySession })
  }
}

/** The same for the Timelines of these posts. */
export function tellOfUpdates(teller: Teller, postUids: readonly string[]) {
  const timelines = teller.db.all`
    SELECT DISTINCT timelineUid FROM posts WHERE uid IN (SELECT value FROM json_each(${postUids}))`
  for (const { timelineUid } of timelines) tellOfChanges(teller, timelineUid)
}
