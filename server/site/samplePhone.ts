import type { IncomingMessage, ServerResponse } from 'node:http'
import { join } from 'node:path'
import { paintSamples, phoneFolder } from '../seed/samples.ts'
import { sendFile } from '../sendFile.ts'

/** Gives the browser what stands in for the photo library of a phone: `library.json`, and the files it lists. */
export async function answerPhone(request: IncomingMessage, response: ServerResponse, name: string) {
  await paintSamples('phone')
  if (!/^\w+\.\w+$/.test(name)) return response.writeHead(404).end()
  sendFile(request, response, join(phoneFolder, name), 'public, max-age=3600')
}
