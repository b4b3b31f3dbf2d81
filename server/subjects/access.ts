import { deleteItems, touchAlbums, touchItems } from '../albums/records.ts'
import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'
import { deletePosts } from '../posts/delete.ts'
import { tellOfUpdates, touchPosts } from '../posts/records.ts'

type Place = Pick<Context, 'db' | 'events'>

interface Person {
  timelineUid: string
  userUid: string
}

/** Somebody who looks at a Timeline finds at once that they may do more or less there. */
export const tellOfAccess = ({ events }: Pick<Context, 'events'>, { timelineUid, userUid }: Person) =>
  events.publish(userUid, 'updates', { msg: 'updated', timelineUid })

/**
 * A follower leaves a Timeline, or is removed. Their open invitations end too: they would be a way back in. Gives false
 * when nobody of that name follows it, such as its owner.
 */
export function endAccess(place: Place, { timelineUid, userUid }: Person) {
  const { db } = place
  const { changes } = db.run`DELETE FROM invitees WHERE timelineUid = ${timelineUid} AND userUid = ${userUid}`
  if (!changes) return false
  db.run`DELETE FROM invitees WHERE timelineUid = ${timelineUid} AND createdBy = ${userUid} AND confirmedAt IS NULL`
  giveUpUploads(place, { timelineUid, userUid })
  tellOfAccess(place, { timelineUid, userUid })
  return true
}

/**
 * Files that have not arrived when their sender leaves never will. The picture before them comes back, a written entry
 * keeps its text, and nothing empty stays.
 */
function giveUpUploads({ db, events }: Place, { timelineUid, userUid }: Person) {
  const files = db.all`
    SELECT media.uid, earlier.uid AS earlier FROM media
    LEFT JOIN media AS earlier ON earlier.uid = media.replaces AND earlier.isStored
    WHERE media.userUid = ${userUid} AND NOT media.isStored AND media.uid IN (SELECT uid FROM filesInUse)`

  const posts = db.all`
    UPDATE posts SET mediaUid = value ->> 'earlier' FROM json_each(${files})
    WHERE mediaUid = value ->> 'uid' AND timelineUid = ${timelineUid}
    RETURNING uid, type, mediaUid`
  const items = db.all`
    UPDATE albumItems SET mediaUid = value ->> 'earlier' FROM json_each(${files})
    WHERE mediaUid = value ->> 'uid' AND cardUid IN (
      SELECT albumCards.uid FROM albumCards JOIN albums ON albums.uid = albumUid WHERE timelineUid = ${timelineUid})
    RETURNING uid, type, mediaUid`
  const albums = db.all`
    UPDATE albums SET mediaUid = value ->> 'earlier' FROM json_each(${files})
    WHERE mediaUid = value ->> 'uid' AND timelineUid = ${timelineUid}
    RETURNING uid`
  db.run`
    DELETE FROM media WHERE uid IN (SELECT value ->> 'uid' FROM json_each(${files}))
      AND uid NOT IN (SELECT uid FROM filesInUse)`

  touchPosts(db, uidsOf(posts))
  touchItems(db, uidsOf(items))
  touchAlbums(db, uidsOf(albums))
  tellOfUpdates({ db, events }, uidsOf(posts))
  deletePosts({ db, events }, uidsOf(posts.filter(isEmpty)))
  deleteItems({ db, events }, uidsOf(items.filter(isEmpty)))
}

const isEmpty = ({ type, mediaUid }: Row) => !mediaUid && !type.endsWith('journal')
const uidsOf = (rows: readonly Row[]): string[] => rows.map(({ uid }) => uid)
