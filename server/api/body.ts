import type { IncomingMessage } from 'node:http'

/** In bytes; far more than the app has to say at once. Files do not come this way. */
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

export const readJson = async (request: IncomingMessage, reviver?: typeof checkValue): Promise<any> =>
  JSON.parse(await readText(request), reviver)

/** In letters; ten times as long as any that the app lets people write. */
export const longestText = 20_000

/** What is calculated with a number near the largest that there is can't be sent to anybody. */
export const isTooLarge = (number: number) => Math.abs(number) > Number.MAX_SAFE_INTEGER

/**
 * For `JSON.parse`. A few hundred texts of millions of letters, or one weight of 10³⁰⁸ kilograms, and nobody could open
 * their Timeline any more.
 */
export function checkValue(_: string, value: unknown) {
  if (typeof value === 'string' && value.length > longestText) throw new BodyTooLarge()
  if (typeof value === 'number' && isTooLarge(value)) throw new BodyTooLarge()
  return value
}
