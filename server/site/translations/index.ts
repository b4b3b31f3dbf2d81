import type { IncomingMessage, ServerResponse } from 'node:http'
import { english } from '../../../src/localization/english.ts'
import french from './fr.json' with { type: 'json' }
import hebrew from './he.json' with { type: 'json' }
import ukrainian from './uk.json' with { type: 'json' }

const texts = { en: english, he: hebrew, uk: ukrainian, fr: french }
const files = Object.fromEntries(Object.entries(texts).map(([code, content]) => [`${code}.json`, content]))

const manifest = {
  timestamp: Math.floor(Date.now() / 1000),
  content: Object.fromEntries(Object.keys(texts).map((code) => [code, [`${code}.json`]])),
}

/** The translations as their distribution delivers them: a manifest, and a file of texts for each language. */
export function answerTranslations(_: IncomingMessage, response: ServerResponse, name: string) {
  const content = name === 'manifest.json' ? manifest : files[name]
  if (!content) return response.writeHead(404).end()
  response.writeHead(200, { 'content-type': 'application/json', 'cache-control': 'no-cache' })
  response.end(JSON.stringify(content))
}
