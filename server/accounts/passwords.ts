import { randomBytes, scrypt, scryptSync, timingSafeEqual } from 'node:crypto'
import { promisify } from 'node:util'
import type { Database, Row } from '../data/database.ts'

/*
 * A hash takes a while on purpose. Whoever signs in or up a thousand times must not keep everybody else waiting: hashes
 * are made beside the service, and one after the other, because reading photos needs the same few threads.
 */

const bytes = 32
const hash = promisify<string, Buffer, number, Buffer>(scrypt)
let last: Promise<unknown> = Promise.resolve()

function hashInTurn(password: string, salt: Buffer): Promise<Buffer> {
  const hashed = last.then(() => hash(password, salt, bytes))
  last = hashed.catch(() => {})
  return hashed
}

const toKeep = (salt: Buffer, hash: Buffer) => `${salt.toString('base64')}:${hash.toString('base64')}`

export async function hashPassword(password: string) {
  const salt = randomBytes(16)
  return toKeep(salt, await hashInTurn(password, salt))
}

/** For the accounts that the service itself begins with. */
export function hashPasswordAtOnce(password: string) {
  const salt = randomBytes(16)
  return toKeep(salt, scryptSync(password, salt, bytes))
}

/**
 * Whoever signs in with a provider only has no password, and none fits. Nor does one that was changed in the moment that
 * this takes.
 */
export async function isPasswordOf(db: Database, { uid, password: kept }: Row, password: string) {
  if (!kept) return false
  const [salt, hash] = kept.split(':').map((part: string) => Buffer.from(part, 'base64'))
  const isRight = timingSafeEqual(await hashInTurn(password, salt), hash)
  return isRight && db.get`SELECT password FROM users WHERE uid = ${uid}`?.password === kept
}
