import type { IncomingMessage } from 'node:http'

/** In bytes; far more than the app has to say at once. Files do not come this way, and may have any size. */
export const largestBody = 5_000_000

export class BodyTooLarge extends Error {}

export async function readText(request: IncomingMessage): Promise<string> {
  const parts: Buffer[] = []
  let size = 0
  // The line stays open for the answer.
  for await (const part of request.iterator({ destroyOnReturn: false })) {
    size += part.length
    if (size > largestBody) throw new BodyTooLarge()
    parts.push(part)
  }
  return Buffer.concat(parts).toString()
}

export const readJson = async (request: IncomingMessage, reviver?: typeof checkText): Promise<any> =>
  JSON.parse(await readText(request), reviver)

/** In letters; ten times as long as any that the app lets people write. */
const longestText = 20_000

/** For `JSON.parse`. A few hundred texts of millions of letters, and nobody could open their Timeline any more. */
export function checkText(_: string, value: unknown) {
  if (typeof value === 'string' && value.length > longestText) throw new BodyTooLarge()
  return value
}
