import { randomUUID } from 'node:crypto'
import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { Refusal } from '../api/refusal.ts'
import { type Database, now, type Row } from '../database.ts'
import type { PostMedia } from '../generated.ts'
import type { Context, Service } from '../service.ts'
import { deriveVariants, type Variant, type Wanted } from './variants.ts'

/** A file as the app announces it. */
export interface AnnouncedFile {
  mimetype: string
  /** Decimal megabytes. */
  file_size: number
  original_filename?: string | null
  local_path?: string | null
  isChosen?: number | null
}

/**
 * Reserves a place for a file that is about to be sent. Files that are announced together share a process key. Gives
 * the record of the place, which `slotOf` shows to the app.
 */
export function reserveFile(db: Database, userUid: string, file: AnnouncedFile, processKey = randomUUID()): Row {
  if (!['jpg', 'png', 'mp4', 'm4a'].includes(file.mimetype)) throw new Refusal('The kind of file is not supported')
  const uid = randomUUID()
  db.run`
    INSERT INTO media (uid, userUid, key, file_size, mimetype, original_filename, local_path, isChosen,
      uploadProcessKey, createdAt)
    VALUES (${uid}, ${userUid}, ${`${userUid}/${uid}.${file.mimetype}`}, ${file.file_size}, ${file.mimetype},
      ${file.original_filename}, ${file.local_path}, ${file.isChosen ?? 0}, ${processKey}, ${now()})`
  return db.get`SELECT * FROM media WHERE uid = ${uid}` as Row
}

type Place = Pick<Context, 'db' | 'storage' | 'origin'>

/** Files as the API sends them, by their id. */
export function showFiles({ db, storage, origin }: Place, uids: readonly string[]): Map<string, PostMedia> {
  const asked = JSON.stringify(uids)
  const sizes = Map.groupBy(
    db.all`SELECT * FROM mediaSizes WHERE mediaUid IN (SELECT value FROM json_each(${asked}))`,
    ({ mediaUid }) => mediaUid as string,
  )
  const files = db.all`SELECT * FROM media WHERE uid IN (SELECT value FROM json_each(${asked}))`
  return new Map(
    files.map(({ uid, key, isStored, file_size, mimetype, original_filename, local_path }) => [
      uid,
      {
        uid,
        file_name: key.split('/')[1],
        file_path: isStored ? storage.address(origin, key) : null,
        file_size,
        disk_name: 's3',
        mimetype,
        original_filename,
        local_path,
        mediaSizes: (sizes.get(uid) ?? []).map((size) => ({
          uid: size.uid,
          file_path: storage.address(origin, size.key),
          mimetype: size.mimetype,
        })),
        albumCollectionsTimeline: [],
      },
    ]),
  )
}

/** A reserved place with all that the app needs to fill it. The upload address is a fresh one. */
export function slotOf({ uid, key, uploadProcessKey }: Row, place: Place) {
  return {
    ...(showFiles(place, [uid]).get(uid) as PostMedia),
    specific_prefix: key.split('/')[0] as string,
    preSignedUrl: place.storage.presign(place.origin, key),
    uploadProcessKey: uploadProcessKey as string,
  }
}

/** Puts a file of the service's own into the storage, with its variants at once. Gives the id of its record. */
export async function storeFile(
  { db, storage }: Pick<Service, 'db' | 'storage'>,
  userUid: string,
  content: Uint8Array,
  file: Omit<AnnouncedFile, 'file_size'>,
  wanted: Wanted,
): Promise<string> {
  const { uid, key } = reserveFile(db, userUid, { ...file, file_size: content.length / 1e6 })
  mkdirSync(dirname(storage.file(key)), { recursive: true })
  writeFileSync(storage.file(key), content)
  const variants = await deriveVariants(storage, key, wanted)
  db.run`UPDATE media SET isStored = 1 WHERE uid = ${uid}`
  saveVariants(db, uid, variants)
  return uid
}

export function saveVariants(db: Database, mediaUid: string, variants: Variant[]) {
  db.run`DELETE FROM mediaSizes WHERE mediaUid = ${mediaUid}`
  for (const { key, mimetype } of variants) {
    db.run`INSERT INTO mediaSizes (uid, mediaUid, key, mimetype) VALUES (${randomUUID()}, ${mediaUid}, ${key}, ${mimetype})`
  }
}
