import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import type { Service } from '../server/context.ts'
import { reserveFile } from '../server/media/files.ts'

/** Puts a recording into the storage, as if somebody had sent and registered it. Gives the id of the file. */
export function storeFile({ db, storage }: Service, userUid: string, content: string): string {
  const { uid, key } = reserveFile(db, userUid, { mimetype: 'm4a', file_size: 1 })
  mkdirSync(dirname(storage.file(key)), { recursive: true })
  writeFileSync(storage.file(key), content)
  db.run`UPDATE media SET isStored = 1 WHERE uid = ${uid}`
  return uid
}
