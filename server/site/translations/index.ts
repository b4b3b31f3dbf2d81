/*
 * Serves the app's texts from memory: `texts` is turned into one JSON file per language and a
 * manifest that lists them, and `answerTranslations` looks the asked name up among these. A
 * language added to `texts` appears in both by itself.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { gzipSync } from 'node:zlib'
import { english } from '../../../src/localization/english.ts'
import type { Texts } from '../../../src/localization/findText.ts'
import french from './fr.json' with { type: 'json' }
import hebrew from './he.json' with { type: 'json' }
import ukrainian from './uk.json' with { type: 'json' }

/** The app's texts by language. */
export const texts: Partial<Record<string, Texts>> = { en: english, he: hebrew, uk: ukrainian, fr: french }
const files = Object.fromEntries(Object.entries(texts).map(([code, content]) => [`${code}.json`, content]))

/**
 * Made once when the module loads, so the timestamp, in seconds, stays the same until the next
 * start.
 */
const manifest = {
  timestamp: Math.floor(Date.now() / 1000),
  content: Object.fromEntries(Object.keys(texts).map((code) => [code, [`${code}.json`]])),
}

/** The translations as their distribution delivers them: a manifest, and a file of texts for each language. */
export function answerTranslations(request: IncomingMessage, response: ServerResponse, name: string) {
  const content = name === 'manifest.json' ? manifest : files[name]
  if (!content) return response.writeHead(404).end()
  const headers = { 'content-type': 'application/json', 'cache-control': 'no-cache' }
  // Set before the two answers part, so that a cache keeps the gzipped and the plain one apart.
  // Appending leaves an earlier `vary` in place.
  response.appendHeader('vary', 'accept-encoding')
  const text = JSON.stringify(content)
  if (!request.headers['accept-encoding']?.includes('gzip')) return response.writeHead(200, headers).end(text)
  response.writeHead(200, { ...headers, 'content-encoding': 'gzip' }).end(gzipSync(text))
}
