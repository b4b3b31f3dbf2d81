import { createHmac, randomUUID, timingSafeEqual } from 'node:crypto'
import { createWriteStream, existsSync, mkdirSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs'
import { mkdir, rm, statfs } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { dirname, join, sep } from 'node:path'
import { pipeline } from 'node:stream/promises'
import { BodyTooLarge } from '../api/body.ts'
import type { Database } from '../data/database.ts'
import { samplesFolder, studioFolder } from '../seed/samples.ts'
import { sendFile } from '../sendFile.ts'
import type { Settings } from '../settings.ts'
import { flushFile, flushFolder } from './flush.ts'

const storagePath = '/storage/'

/** What was seen once can be seen again without a connection. */
export const caching = 'public, max-age=3600, stale-while-revalidate=31536000'

const isKey = (key: string) => /^[\w-]+(\/[\w-]+)*\.\w+$/.test(key)

/** In bytes. On a full disk nobody could sign in, say anything, or make room. */
const reserve = 50_000_000

/** Keys of the files that the service brings along. Nobody can change or remove them. */
const isSample = (key: string) => key.startsWith('samples/')

/** A file that is whole, and the key under which it is to be found. */
export interface Arrival {
  part: string
  key: string
}

export interface Storage {
  /** Where a stored file lies on this machine. Throws for a key that is none of the service's own. */
  file(key: string): string
  has(key: string): boolean
  clear(): void
  address(origin: string, key: string): string
  /** The key behind an address of this storage. */
  keyOf(address: string): string | undefined
  /** An address to which one file can be sent, for a while. */
  presign(origin: string, key: string): string
  /** Throws when files of so many bytes don't fit on the disk: there, people must still be able to delete some. */
  requireRoom(bytes?: number): Promise<void>
  /** Where a file is written until it is whole. When the service is stopped meanwhile, it goes with the next start. */
  newPart(): string
  /** The same for work that makes several files: it gets a folder, and what it leaves there is removed. */
  inNewFolder(work: (folder: string) => Promise<void>): Promise<void>
  /**
   * Puts files in their places, and has them recorded, all at once, when they are safe on the disk. Those that get no
   * record go again, also when the service is killed in between.
   */
  complete(arrivals: readonly Arrival[], record: () => void): Promise<void>
  /** Removes the files whose records are gone for good. To be called when no change can be taken back any more. */
  removeFormer(): Promise<void>
  write(request: IncomingMessage, response: ServerResponse, key: string, url: URL): Promise<void>
  read(request: IncomingMessage, response: ServerResponse, key: string): unknown
}

export function createStorage(db: Database, folder: string, secret: Uint8Array, settings: Settings): Storage {
  // What had not arrived whole when the service was stopped will be sent again.
  const arriving = join(folder, 'arriving')
  rmSync(arriving, { recursive: true, force: true })
  rmSync(join(folder, 'filming'), { recursive: true, force: true }) // where films were made once

  if (db.wasFormer) {
    // Sizes that were just made when their photo was deleted. Those that have a record stay.
    const names = readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((name) => name.replaceAll(sep, '/'))
    const sizes = names.filter((name) => isKey(name) && /_(still|middle|small|squared|thumbnail|moving)\./.test(name))
    db.run`INSERT OR IGNORE INTO formerKeys SELECT value FROM json_each(${sizes})`
  }

  const sign = (key: string, expires: string) =>
    createHmac('sha256', secret).update(`PUT ${key} ${expires}`).digest('base64url')

  /** A file that is shown already is not replaced by another one under its name. */
  const isAwaited = (key: string) => !!db.get`SELECT 1 FROM media WHERE key = ${key} AND NOT isStored`

  const file = (key: string) => {
    if (!isKey(key)) throw new Error('Not a key of the storage')
    if (key.startsWith('samples/studio/')) return join(studioFolder, key.slice('samples/studio/'.length))
    return isSample(key) ? join(samplesFolder, key.slice('samples/'.length)) : join(folder, key)
  }

  /** Keys whose files are just taking their places: their records follow. */
  const coming = new Set<string>()

  /** Gives the folders that have to be flushed before the file is safe there. */
  function move(part: string, key: string): string[] {
    const place = dirname(file(key))
    mkdirSync(place, { recursive: true })
    renameSync(part, file(key))
    return [place, folder]
  }

  const flushFolders = (folders: Iterable<string>) => Promise.all([...new Set(folders)].map(flushFolder))

  /** The bytes of all files that are just being sent, as far as they have not come yet. */
  let toCome = 0

  /** Writes a file as it comes, unless it would not fit on the disk beside those that are on their way already. */
  async function receive(request: IncomingMessage, part: string) {
    const size = Number(request.headers['content-length'] ?? 0)
    if (size > settings.storageMb * 1_000_000) throw new BodyTooLarge() // it would keep the disk from everybody else
    await storage.requireRoom(size)
    toCome += size
    let left = size
    async function* counted() {
      // The line stays open to say that the disk is full.
      for await (const bytes of request.iterator({ destroyOnReturn: false })) {
        if (!size) await storage.requireRoom(bytes.length) // nobody has said how much it will be
        const expected = Math.min(left, bytes.length)
        left -= expected
        toCome -= expected
        yield bytes
      }
    }
    try {
      await pipeline(counted, createWriteStream(part))
      await flushFile(part)
    } finally {
      toCome -= left
    }
  }

  const storage: Storage = {
    file,
    has: (key) => existsSync(file(key)),
    clear() {
      for (const name of readdirSync(folder)) {
        // A picture may be on its way into the folder at this very moment.
        if (name !== 'arriving') rmSync(join(folder, name), { recursive: true, force: true, maxRetries: 5 })
      }
    },
    address: (origin, key) => origin + storagePath + key,

    keyOf(address) {
      const at = address.indexOf(storagePath)
      return at < 0 ? undefined : address.slice(at + storagePath.length).split('?')[0]
    },

    presign(origin, key) {
      const expires = String(Date.now() + settings.presignedUrlSeconds * 1000)
      return `${storage.address(origin, key)}?expires=${expires}&signature=${sign(key, expires)}`
    },

    async requireRoom(bytes = 0) {
      const { blocks, bavail, bsize } = await statfs(folder)
      const isKnown = blocks > 0 // some network disks don't say
      if (isKnown && bavail * bsize < bytes + toCome + reserve)
        throw new Error('There is no space left on the disk for files')
    },

    newPart() {
      mkdirSync(arriving, { recursive: true })
      return join(arriving, randomUUID())
    },

    async inNewFolder(work) {
      const folder = storage.newPart()
      try {
        await mkdir(folder)
        await work(folder)
      } finally {
        await rm(folder, { recursive: true, force: true })
      }
    },

    async complete(arrivals, record) {
      await Promise.all(arrivals.map(({ part }) => flushFile(part)))
      const keys = arrivals.map(({ key }) => key)
      db.run`INSERT OR IGNORE INTO formerKeys SELECT value FROM json_each(${keys})`
      for (const key of keys) coming.add(key)
      try {
        await flushFolders(arrivals.flatMap(({ part, key }) => move(part, key)))
        db.atOnce(record)
      } finally {
        for (const key of keys) coming.delete(key)
      }
      await storage.removeFormer().catch(console.error) // all is recorded; they go with the next operation
    },

    async removeFormer() {
      while (db.isOpen) {
        const former = db.all`
          SELECT key, EXISTS (SELECT 1 FROM keysInUse WHERE keysInUse.key = formerKeys.key) AS isInUse
          FROM formerKeys WHERE key NOT IN (SELECT value FROM json_each(${[...coming]})) LIMIT 500`
        const unused = former.filter(({ key, isInUse }) => !isInUse && !isSample(key)).map(({ key }) => file(key))
        for (const path of unused) {
          try {
            rmSync(path, { force: true })
          } catch (error) {
            console.error(error) // the others go all the same
          }
        }
        await flushFolders(unused.map(dirname)).catch((error) => {
          if (error.code !== 'ENOENT') throw error // or else they are gone with their folder
        })
        // A file may have come back meanwhile, and wait for its record.
        const settled = former.filter(({ key, isInUse }) => isInUse || isSample(key) || !storage.has(key))
        if (!settled.length || !db.isOpen) return
        db.run`DELETE FROM formerKeys WHERE key IN (SELECT value FROM json_each(${settled.map(({ key }) => key)}))`
      }
    },

    async write(request, response, key, { searchParams }) {
      const expires = searchParams.get('expires') ?? ''
      const given = Buffer.from(searchParams.get('signature') ?? '')
      const right = Buffer.from(sign(key, expires))
      const isSigned = given.length === right.length && timingSafeEqual(given, right)
      if (!isSigned || Number(expires) < Date.now() || !isAwaited(key)) {
        request.resume()
        response.writeHead(403).end('The address is not signed, has expired, or its file has arrived already')
        return
      }
      const part = storage.newPart()
      try {
        await receive(request, part)
        if (!isAwaited(key)) {
          rmSync(part)
          response.writeHead(403).end('The file has arrived already, or is not wanted any more')
          return
        }
        const { size } = statSync(part)
        if (!size) {
          rmSync(part)
          response.writeHead(400).end('The file is empty')
          return
        }
        db.run`UPDATE media SET file_size = ${size / 1_000_000} WHERE key = ${key}`
        await flushFolders(move(part, key))
      } catch (error) {
        rmSync(part, { force: true })
        throw error
      }
      response.writeHead(200).end()
    },

    read(request, response, key) {
      if (!isKey(key)) return response.writeHead(404).end()
      sendFile(request, response, file(key), caching)
    },
  }
  return storage
}
