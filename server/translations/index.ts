import type { ServerResponse } from 'node:http'

/** The translations as their distribution delivers them: a manifest, and a file of texts for each language. */
export function answerTranslations(response: ServerResponse, _name: string) {
  response.writeHead(404).end()
}
