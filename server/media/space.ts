import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { Database } from '../data/database.ts'

/**
 * The megabytes an account uses: whatever stands on its Timelines and in its albums, whoever added it, and its own
 * pictures, but not the films of the Studio. What has arrived was measured, what is on its way counts as announced.
 */
export const usedMegabytes = (db: Database, userUid: string): number =>
  db.get`
    SELECT total(file_size) AS size FROM media WHERE uid IN (
      SELECT posts.mediaUid FROM subjects JOIN posts USING (timelineUid) WHERE subjects.userUid = ${userUid}
      UNION ALL SELECT albumItems.mediaUid FROM subjects JOIN albums USING (timelineUid)
        JOIN albumCards ON albumUid = albums.uid JOIN albumItems ON cardUid = albumCards.uid
        WHERE subjects.userUid = ${userUid}
      UNION ALL SELECT albums.mediaUid FROM subjects JOIN albums USING (timelineUid) WHERE subjects.userUid = ${userUid}
      UNION ALL SELECT mediaUid FROM subjects WHERE userUid = ${userUid}
      UNION ALL SELECT mediaUid FROM timelineGroups WHERE userUid = ${userUid}
      UNION ALL SELECT mediaUid FROM users WHERE uid = ${userUid})`?.size ?? 0

type World = Pick<Context, 'db' | 'settings'>

const isFull = ({ db, settings }: World, userUid: string, megabytes: number) =>
  usedMegabytes(db, userUid) + megabytes > settings.storageMb

/** Refuses a file for which the account has no room. */
export function requireSpace(world: World, userUid: string, megabytes: number) {
  if (isFull(world, userUid, megabytes)) throw new Refusal(ERROR_MESSAGE.STORAGE_FULL)
}

/**
 * Refuses a file that needs more room than there is, beyond that of the one whose place it takes: whoever cuts films to
 * make room must be able to.
 */
export function requireSpaceToReplace(world: World, timelineUid: string, megabytes: number, replaced?: string | null) {
  const former = world.db.get`SELECT file_size FROM media WHERE uid = ${replaced}`?.file_size ?? 0
  if (megabytes > former) requireSpaceOn(world, [timelineUid], megabytes - former)
}

/** Refuses files for which one of the Timelines has no room. The refusal names all that are full. */
export function requireSpaceOn(world: World, timelineUids: readonly string[], megabytes: number) {
  const timelineIds = timelineUids.filter((timelineUid) => {
    const owner = world.db.get`SELECT userUid FROM subjects WHERE timelineUid = ${timelineUid}`
    return owner && isFull(world, owner.userUid, megabytes)
  })
  if (timelineIds.length) throw new Refusal(JSON.stringify({ message: ERROR_MESSAGE.STORAGE_FULL, timelineIds }))
}
