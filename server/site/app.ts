import { existsSync, statSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, normalize } from 'node:path'
import { sendFile } from '../sendFile.ts'

/** A file of the exported browser app, or its page for every address that is a place inside the app. */
export function answerApp(request: IncomingMessage, response: ServerResponse, folder: string, path: string) {
  const asked = join(folder, normalize(decodeURIComponent(path)))
  const isFile = existsSync(asked) && statSync(asked).isFile()
  if (!isFile && extname(path)) return response.writeHead(404).end()
  const isLasting = path.startsWith('/_expo/') || path.startsWith('/assets/')
  const caching = isLasting ? 'public, max-age=31536000, immutable' : 'no-cache'
  sendFile(request, response, isFile ? asked : join(folder, 'index.html'), caching)
}
