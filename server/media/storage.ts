import { createHmac, randomUUID, timingSafeEqual } from 'node:crypto'
import { createWriteStream, existsSync, mkdirSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { dirname, join } from 'node:path'
import { pipeline } from 'node:stream/promises'
import type { Database } from '../database.ts'
import { samplesFolder, studioFolder } from '../seed/samples.ts'
import { sendFile } from '../sendFile.ts'
import type { Settings } from '../settings.ts'

const storagePath = '/storage/'

const isKey = (key: string) => /^[\w-]+(\/[\w-]+)*\.\w+$/.test(key)

/** Keys of the files that the service brings along. Nobody can change or remove them. */
const isSample = (key: string) => key.startsWith('samples/')

export interface Storage {
  /** Where a stored file lies on this machine. Throws for a key that is none of the service's own. */
  file(key: string): string
  has(key: string): boolean
  remove(key: string): void
  clear(): void
  address(origin: string, key: string): string
  /** The key behind an address of this storage. */
  keyOf(address: string): string | undefined
  /** An address to which one file can be sent, for a while. */
  presign(origin: string, key: string): string
  /** Where a file is written until it is whole. When the service is stopped meanwhile, it goes with the next start. */
  newPart(): string
  /** Puts a file that is whole in its place. */
  complete(part: string, key: string): void
  write(request: IncomingMessage, response: ServerResponse, key: string, url: URL): Promise<void>
  read(request: IncomingMessage, response: ServerResponse, key: string): unknown
}

export function createStorage(db: Database, folder: string, secret: Uint8Array, settings: Settings): Storage {
  // What had not arrived whole when the service was stopped will be sent again.
  const arriving = join(folder, 'arriving')
  rmSync(arriving, { recursive: true, force: true })

  const sign = (key: string, expires: string) =>
    createHmac('sha256', secret).update(`PUT ${key} ${expires}`).digest('base64url')

  /** A file that is shown already is not replaced by another one under its name. */
  const isAwaited = (key: string) => !!db.get`SELECT 1 FROM media WHERE key = ${key} AND NOT isStored`

  const file = (key: string) => {
    if (!isKey(key)) throw new Error('Not a key of the storage')
    if (key.startsWith('samples/studio/')) return join(studioFolder, key.slice('samples/studio/'.length))
    return isSample(key) ? join(samplesFolder, key.slice('samples/'.length)) : join(folder, key)
  }

  const storage: Storage = {
    file,
    has: (key) => existsSync(file(key)),
    remove(key) {
      if (!isSample(key)) rmSync(file(key), { force: true })
    },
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

    newPart() {
      mkdirSync(arriving, { recursive: true })
      return join(arriving, randomUUID())
    },

    complete(part, key) {
      mkdirSync(dirname(file(key)), { recursive: true })
      renameSync(part, file(key))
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
        // The line stays open to say that the disk is full.
        await pipeline(request.iterator({ destroyOnReturn: false }), createWriteStream(part))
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
        storage.complete(part, key)
      } catch (error) {
        rmSync(part, { force: true })
        throw error
      }
      response.writeHead(200).end()
    },

    read(request, response, key) {
      if (!isKey(key)) return response.writeHead(404).end()
      // What was seen once can be seen again without a connection.
      sendFile(request, response, file(key), 'public, max-age=3600, stale-while-revalidate=31536000')
    },
  }
  return storage
}
