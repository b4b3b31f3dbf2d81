import { createHmac, timingSafeEqual } from 'node:crypto'
import { createReadStream, createWriteStream, existsSync, renameSync, rmSync, statSync } from 'node:fs'
import { mkdir } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { dirname, extname, join } from 'node:path'
import { pipeline } from 'node:stream/promises'
import { samplesFolder } from '../seed/samples.ts'
import type { Settings } from '../service.ts'

/** The addresses under which the same files are written and read, behind the origin. */
export const storagePath = '/storage/'
export const cdnPath = '/cdn/'

const types: Record<string, string> = {
  '.jpg': 'image/jpeg',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.svg': 'image/svg+xml',
  '.mp4': 'video/mp4',
  '.m4a': 'audio/x-m4a',
  '.json': 'application/json',
}

/** Keys of the files that the service brings along. Nobody can change or remove them. */
const isSample = (key: string) => key.startsWith('samples/')

export interface Storage {
  /** Where a stored file lies on this machine. Throws for a key that is none of the service's own. */
  file(key: string): string
  has(key: string): boolean
  remove(key: string): void
  address(origin: string, key: string): string
  /** The key behind an address of this storage. */
  keyOf(address: string): string | undefined
  /** An address to which one file can be sent, for a while. */
  presign(origin: string, key: string): string
  write(request: IncomingMessage, response: ServerResponse, url: URL): Promise<void>
  read(request: IncomingMessage, response: ServerResponse, key: string): void
}

export function createStorage(folder: string, secret: Uint8Array, settings: Settings): Storage {
  const sign = (key: string, expires: string) =>
    createHmac('sha256', secret).update(`PUT ${key} ${expires}`).digest('base64url')

  const file = (key: string) => {
    if (!/^[\w-]+(\/[\w-]+)*\.\w+$/.test(key)) throw new Error('Not a key of the storage')
    return isSample(key) ? join(samplesFolder, key.slice('samples/'.length)) : join(folder, key)
  }

  const storage: Storage = {
    file,
    has: (key) => existsSync(file(key)),
    remove(key) {
      if (!isSample(key)) rmSync(file(key), { force: true })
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

    async write(request, response, url) {
      const key = url.pathname.slice(storagePath.length)
      const expires = url.searchParams.get('expires') ?? ''
      const given = Buffer.from(url.searchParams.get('signature') ?? '')
      const right = Buffer.from(sign(key, expires))
      const isSigned = given.length === right.length && timingSafeEqual(given, right)
      if (!isSigned || Number(expires) < Date.now() || isSample(key)) {
        request.resume()
        response.writeHead(403).end('The address is not signed or has expired')
        return
      }
      const target = file(key)
      const arriving = `${target}.${crypto.randomUUID()}`
      await mkdir(dirname(target), { recursive: true })
      try {
        await pipeline(request, createWriteStream(arriving))
        renameSync(arriving, target)
      } catch (error) {
        rmSync(arriving, { force: true })
        throw error
      }
      response.writeHead(200).end()
    },

    read(request, response, key) {
      try {
        sendFile(request, response, file(key))
      } catch {
        response.writeHead(404).end()
      }
    },
  }
  return storage
}

/** A file, or the part of it that players ask for. Throws when there is none. */
export function sendFile(request: IncomingMessage, response: ServerResponse, path: string) {
  const { size } = statSync(path)
  const headers = {
    'content-type': types[extname(path)] ?? 'application/octet-stream',
    'accept-ranges': 'bytes',
    'cache-control': 'public, max-age=3600',
  }
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '') ?? []
  if (!from) {
    response.writeHead(200, { ...headers, 'content-length': size })
    createReadStream(path).pipe(response)
    return
  }
  const start = Number(from)
  const end = Math.min(to ? Number(to) : size - 1, size - 1)
  if (start > end) {
    response.writeHead(416, { 'content-range': `bytes */${size}` }).end()
    return
  }
  response.writeHead(206, {
    ...headers,
    'content-length': end - start + 1,
    'content-range': `bytes ${start}-${end}/${size}`,
  })
  createReadStream(path, { start, end }).pipe(response)
}
