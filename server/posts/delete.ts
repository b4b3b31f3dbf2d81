import { forgetPosts } from '../albums/records.ts'
import { forgetLeftovers } from '../data/cleanup.ts'
import { now } from '../time.ts'
import { type Teller, tellOfUpdates, touchPosts } from './records.ts'

/** What is left of a post tells every device that it is gone. */
export function deletePosts(teller: Teller, uids: readonly string[]) {
  const { db } = teller
  db.run`
    UPDATE posts SET deletedAt = ${now()}, caption = NULL, location = NULL, content = NULL, height = NULL,
      weight = NULL, duration = NULL, mediaUid = NULL
    WHERE uid IN (SELECT value FROM json_each(${uids})) AND deletedAt IS NULL`
  touchPosts(db, uids)
  forgetPosts(db, uids)
  forgetLeftovers(db)
  tellOfUpdates(teller, uids)
}
