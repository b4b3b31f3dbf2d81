import { Refusal, refusals } from '../api/refusal.ts'
import type { Database } from '../database.ts'
import type { Context } from '../service.ts'

/** The megabytes an account uses: whatever stands on its Timelines and in its albums, whoever added it, and its own pictures. */
export const usedMegabytes = (db: Database, userUid: string): number =>
  db.get`
    SELECT total(file_size) AS size FROM media WHERE userUid IS NOT NULL AND uid IN (
      SELECT posts.mediaUid FROM posts JOIN subjects USING (timelineUid)
      WHERE subjects.userUid = ${userUid} AND subjects.deletedAt IS NULL AND posts.deletedAt IS NULL
      UNION SELECT albumItems.mediaUid FROM albumItems JOIN albumCards ON albumCards.uid = cardUid
      JOIN albums ON albums.uid = albumUid JOIN subjects USING (timelineUid)
      WHERE subjects.userUid = ${userUid} AND subjects.deletedAt IS NULL AND albumItems.deletedAt IS NULL
      UNION SELECT albums.mediaUid FROM albums JOIN subjects USING (timelineUid)
      WHERE subjects.userUid = ${userUid} AND subjects.deletedAt IS NULL AND albums.deletedAt IS NULL
      UNION SELECT mediaUid FROM subjects WHERE userUid = ${userUid} AND deletedAt IS NULL
      UNION SELECT mediaUid FROM users WHERE uid = ${userUid})`?.size ?? 0

type World = Pick<Context, 'db' | 'settings'>

const isFull = ({ db, settings }: World, userUid: string, megabytes: number) =>
  usedMegabytes(db, userUid) + megabytes > settings.storageMb

/** Refuses a file for which the account has no room. */
export function requireSpace(world: World, userUid: string, megabytes: number) {
  if (isFull(world, userUid, megabytes)) throw new Refusal(refusals.storageFull)
}

/** Refuses files for which one of the Timelines has no room. The refusal names all that are full. */
export function requireSpaceOn(world: World, timelineUids: readonly string[], megabytes: number) {
  const timelineIds = timelineUids.filter((timelineUid) => {
    const owner = world.db.get`SELECT userUid FROM subjects WHERE timelineUid = ${timelineUid}`
    return owner && isFull(world, owner.userUid, megabytes)
  })
  if (timelineIds.length) throw new Refusal(JSON.stringify({ message: refusals.storageFull, timelineIds }))
}
