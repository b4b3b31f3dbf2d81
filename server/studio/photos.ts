import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'

type Caller = Pick<Context, 'db' | 'user' | 'storage' | 'origin'>

/**
 * The photos that stand on the own Timelines, also those that came there from an album: those added last first, and of
 * those added together the last taken. One that stands on several is the same everywhere.
 */
const ownPhotos = ({ db, user }: Pick<Context, 'db' | 'user'>): Row[] =>
  db.all`
    WITH shown AS (
      SELECT timelineUid, posts.mediaUid, posts.createdAt, date FROM posts JOIN subjects USING (timelineUid)
      WHERE subjects.userUid = ${user.uid} AND posts.type IN ('photo', 'brisvale:photo') AND deletedAt IS NULL
    )
    SELECT DISTINCT timelineUid, media.uid, media.key,
      min(shown.createdAt) OVER photo AS createdAt, min(date) OVER photo AS date
    FROM shown JOIN media ON media.uid = mediaUid
    WHERE isStored AND media.uid IN (SELECT mediaUid FROM mediaSizes WHERE key GLOB '*_middle.jpg')
    WINDOW photo AS (PARTITION BY media.uid)
    ORDER BY createdAt DESC, date DESC, media.uid`

export interface AccountPhoto {
  uid: string
  file_path: string
  createdAt: string
  date: string
}

/** As the app keeps them, for the picker of the Studio: by Timeline, the newest first. */
export function accountPhotos(caller: Caller): Record<string, { photos: AccountPhoto[] }> {
  const { db, user, storage, origin } = caller
  const photos = Map.groupBy(ownPhotos(caller), ({ timelineUid }) => timelineUid)
  const timelines = db.all`SELECT timelineUid FROM subjects WHERE userUid = ${user.uid} ORDER BY createdAt, uid`
  return Object.fromEntries(
    timelines.map(({ timelineUid }) => [
      timelineUid,
      {
        photos: (photos.get(timelineUid) ?? []).map(({ uid, key, createdAt, date }) => ({
          uid,
          // Its sizes are found under this name, also those of a photo that was sent in another format.
          file_path: storage.address(origin, key.replace(/\.\w+$/, '.jpg')),
          createdAt,
          date,
        })),
      },
    ]),
  )
}

/** The id of a photo behind its address, if it stands on one of the user's own Timelines or was sent for a film. */
export function ownPhotoAt({ db, user, storage }: Caller, address: string): string | undefined {
  const key = storage.keyOf(address)
  if (!key) return undefined
  return db.get`
    SELECT media.uid FROM media WHERE isStored
      AND (key = ${key} OR uid IN (SELECT mediaUid FROM mediaSizes WHERE key = ${key}))
      AND uid IN (
        SELECT posts.mediaUid FROM posts JOIN subjects USING (timelineUid)
          WHERE subjects.userUid = ${user.uid} AND posts.type IN ('photo', 'brisvale:photo') AND deletedAt IS NULL
        UNION ALL SELECT mediaUid FROM studioOriginals WHERE media.userUid = ${user.uid}
      )`?.uid
}
