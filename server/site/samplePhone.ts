import type { IncomingMessage, ServerResponse } from 'node:http'
import { join } from 'node:path'
import { sendFile } from '../media/storage.ts'
import { paintSamples, phoneFolder } from '../seed/samples.ts'

/** Gives the browser what stands in for the photo library of a phone: `library.json`, and the files it lists. */
export async function answerPhone(request: IncomingMessage, response: ServerResponse, name: string) {
  await paintSamples('phone')
  try {
    if (!/^\w+\.\w+$/.test(name)) throw new Error('Not a name in the library')
    sendFile(request, response, join(phoneFolder, name))
  } catch {
    response.writeHead(404).end()
  }
}
