import { randomUUID } from 'node:crypto'
import { Refusal } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { Database, Row } from '../data/database.ts'
import { now } from '../time.ts'

/** A file as the app announces it. */
export interface AnnouncedFile {
  mimetype: string
  /** Decimal megabytes. What has arrived is measured. */
  file_size: number
  original_filename?: string | null
  local_path?: string | null
  isChosen?: number | null
}

interface Plan {
  /** The same for all files that are announced together. */
  processKey?: string
  /** The id of the file in whose place the new one comes. */
  replaced?: string | null
}

/** Reserves a place for a file that is about to be sent. Gives its record, which `slotOf` shows to the app. */
export function reserveFile(
  db: Database,
  userUid: string,
  file: AnnouncedFile,
  { processKey = randomUUID(), replaced }: Plan = {},
): Row {
  if (!['jpg', 'png', 'mp4', 'm4a'].includes(file.mimetype)) throw new Refusal('The kind of file is not supported')
  if (file.file_size < 0) throw new Refusal('The size of the file is not valid')
  const uid = randomUUID()
  db.run`
    INSERT INTO media (uid, userUid, key, file_size, mimetype, original_filename, local_path, isChosen,
      uploadProcessKey, replaces, createdAt)
    VALUES (${uid}, ${userUid}, ${`${userUid}/${uid}.${file.mimetype}`}, ${file.file_size}, ${file.mimetype},
      ${file.original_filename}, ${file.local_path}, ${file.isChosen ?? 0}, ${processKey},
      (SELECT coalesce(replaces, uid) FROM media WHERE uid = ${replaced}), ${now()})`
  return db.get`SELECT * FROM media WHERE uid = ${uid}` as Row
}

type Place = Pick<Context, 'db' | 'storage' | 'origin'>

/** Files as the API sends them, by the ids that are asked for. Until one has arrived, it gives way to the one before. */
export function showFiles(place: Place, uids: readonly string[]): Map<string, Row> {
  const files = place.db.all`
    SELECT asked.uid AS asked, media.* FROM media AS asked JOIN media ON media.uid = coalesce(asked.replaces, asked.uid)
    WHERE asked.uid IN (SELECT value FROM json_each(${uids}))`
  const sizes = Map.groupBy(
    place.db.all`
      SELECT * FROM mediaSizes WHERE mediaUid IN (SELECT value FROM json_each(${files.map(({ uid }) => uid)}))`,
    ({ mediaUid }) => mediaUid,
  )
  return new Map(files.map((file) => [file.asked, showFile(place, file, sizes.get(file.uid))]))
}

function showFile({ storage, origin }: Place, file: Row, sizes: readonly Row[] = []): Row {
  const { uid, key, isStored, isChosen, file_size, mimetype, original_filename, local_path } = file
  return {
    uid,
    isChosen,
    file_size,
    mimetype,
    original_filename,
    local_path,
    disk_name: 's3',
    file_name: key.split('/')[1],
    file_path: isStored ? storage.address(origin, key) : null,
    mediaSizes: sizes.map((size) => ({
      uid: size.uid,
      file_path: storage.address(origin, size.key),
      mimetype: size.mimetype,
    })),
  }
}

/** A reserved place as its sender sees it, with a fresh address to which the file can be sent. */
export const slotOf = (file: Row, place: Place) => ({
  ...showFile(place, file),
  specific_prefix: file.key.split('/')[0],
  uploadProcessKey: file.uploadProcessKey,
  preSignedUrl: file.isStored ? null : place.storage.presign(place.origin, file.key),
})
