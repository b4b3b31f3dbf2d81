/*
 * Answers a request with a file from the disk: a part of it, the whole compressed, or the whole as
 * it is. A range goes before compression, so its positions count the bytes of the file itself.
 * Whichever way is taken, the headers go out before the stream starts.
 */
import { createReadStream, statSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname } from 'node:path'
import { pipeline } from 'node:stream'
import { createGzip } from 'node:zlib'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css',
  '.json': 'application/json',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.webp': 'image/webp',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.m4a': 'audio/x-m4a',
  '.mp3': 'audio/mpeg',
  '.wav': 'audio/wav',
  '.mp4': 'video/mp4',
  '.wasm': 'application/wasm',
}

const compressible = /\.(html|js|css|json|svg|wasm)$/

/** A file, or the part of it that players ask for. */
export function sendFile(request: IncomingMessage, response: ServerResponse, path: string, caching: string) {
  const size = statSync(path, { throwIfNoEntry: false })?.size
  if (size === undefined) return response.writeHead(404).end()
  const headers = {
    'content-type': types[extname(path)] ?? 'application/octet-stream',
    'accept-ranges': 'bytes',
    'cache-control': caching,
  }
  // Several ranges, or one like "bytes=-500", do not match and get the whole file.
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '') ?? []
  // Both ends are inclusive. Of 1000 bytes, "900-" and "900-5000" both give 900 to 999, and a
  // start at 1000 is refused below.
  const part = from ? { start: Number(from), end: Math.min(to ? Number(to) : size - 1, size - 1) } : undefined
  if (part && part.start > part.end) return response.writeHead(416, { 'content-range': `bytes */${size}` }).end()
  if (part) {
    const range = { 'content-range': `bytes ${part.start}-${part.end}/${size}` }
    response.writeHead(206, { ...headers, ...range, 'content-length': part.end - part.start + 1 })
  } else if (compressible.test(path) && request.headers['accept-encoding']?.includes('gzip')) {
    // Appends, since the caller may already have set a vary header for the origin.
    response.appendHeader('vary', 'accept-encoding')
    response.writeHead(200, { ...headers, 'content-encoding': 'gzip' })
    return pipeline(createReadStream(path), createGzip(), response, () => {})
  } else {
    response.writeHead(200, { ...headers, 'content-length': size })
  }
  // Players often turn away in the middle, and then too the file has to be closed.
  pipeline(createReadStream(path, part), response, () => {})
}
