import { randomUUID } from 'node:crypto'
import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { type Database, now, type Row } from '../database.ts'
import { Refusal } from '../refusal.ts'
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

/** A file or its reserved place with everything that any operation tells of it. The upload address is a fresh one. */
export function slotOf(media: Row, { storage, origin }: Pick<Context, 'storage' | 'origin'>) {
  const [specific_prefix, file_name] = media.key.split('/') as [string, string]
  return {
    ...(media as { uid: string; file_size: number; mimetype: string; uploadProcessKey: string; isChosen: number }),
    original_filename: media.original_filename as string | null,
    local_path: media.local_path as string | null,
    disk_name: 's3',
    specific_prefix,
    file_name,
    file_path: media.isStored ? storage.address(origin, media.key) : null,
    preSignedUrl: storage.presign(origin, media.key),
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
