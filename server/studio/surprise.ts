import type { Service } from '../context.ts'
import type { Database, Row } from '../data/database.ts'
import { now } from '../time.ts'
import { addFilm } from './order.ts'
import { growing } from './templates/catalogue.ts'

const enoughPhotos = 10

/**
 * Makes the first film of an account by itself, once its owner has seen the first run to its end and has added enough
 * photos of somebody.
 */
export function surprise({ db, settings, filming }: Pick<Service, 'db' | 'settings' | 'filming'>, userUid: string) {
  if (!settings.surpriseFilms) return
  if (db.get`SELECT 1 FROM studioSurprises WHERE userUid = ${userUid}`) return
  if (!db.get`SELECT 1 FROM ftueLogs WHERE userUid = ${userUid} AND step = 'END'`) return
  if (isUploading(db, userUid)) return
  const photos = photosOfOne(db, userUid)
  const newest = photos.at(-1)
  if (!newest || photos.length < enoughPhotos) return

  // From the last to the first, as the template has them, with the same distance between them.
  const fields = growing.fields.filter(({ type }) => type === 'photo')
  const chosen = fields.map(({ key }, i) => [
    key,
    photos[Math.round((1 - i / (fields.length - 1)) * (photos.length - 1))]?.uid,
  ])
  const { name, timelineUid } = newest
  const entries = { ...Object.fromEntries(chosen), video_title: name, name, soundtrack: 'meadow' }
  db.atOnce(() => {
    db.run`INSERT INTO studioSurprises VALUES (${userUid}, ${timelineUid})`
    addFilm(db, { userUid, template: growing, entries, isSurprise: true })
  })
  filming.start()
}

/** What has not arrived within an hour is not on its way any more. */
const isUploading = (db: Database, userUid: string) =>
  !!db.get`
    SELECT 1 FROM media WHERE userUid = ${userUid} AND (
      (NOT isStored AND createdAt > ${now(-3600)} AND uid IN (SELECT uid FROM filesInUse))
      OR uid IN (SELECT mediaUid FROM mediaWork))`

/** The photos of the own Timeline that has most of them, the oldest first. Copies of one file count once. */
const photosOfOne = (db: Database, userUid: string): Row[] =>
  db.all`
    WITH photos AS (
      SELECT media.uid, timelineUid, name, min(date) AS date
      FROM posts JOIN subjects USING (timelineUid) JOIN media ON media.uid = posts.mediaUid
      WHERE subjects.userUid = ${userUid} AND posts.type IN ('photo', 'brisvale:photo') AND deletedAt IS NULL AND isStored
        AND key NOT LIKE 'samples/%' AND media.uid IN (SELECT mediaUid FROM mediaSizes)
      GROUP BY timelineUid, key)
    SELECT * FROM photos
    WHERE timelineUid = (SELECT timelineUid FROM photos GROUP BY timelineUid ORDER BY count(*) DESC LIMIT 1)
    ORDER BY date`

/** Thinks of everybody on whose Timeline a new photo stands. */
export function surpriseOwners(service: Pick<Service, 'db' | 'settings' | 'filming'>, mediaUid: string) {
  const owners = service.db.all`
    SELECT DISTINCT subjects.userUid FROM posts JOIN subjects USING (timelineUid) WHERE posts.mediaUid = ${mediaUid}`
  for (const { userUid } of owners) surprise(service, userUid)
}
