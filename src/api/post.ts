import { settings } from '@/platform/settings'
import { ERROR_MESSAGE } from '@/store'

const patience = 60_000

export interface Answer<R> {
  /** Whether it came with a status of success. */
  isOk: boolean
  data?: R | null
  errors?: { message: string }[]
}

/** How far the server's clock is ahead of the device's, as far as that matters. */
let clockDifference = 0

/** The server's time, by which tokens expire and changes are dated. A device's own clock may be off by years. */
export const serverTime = () => Date.now() + clockDifference

let latestAnswer: string | null = null

/**
 * The server's time at its latest answer, from which a sync can go on after a full load: nothing that happens later
 * is dated before it. Without an answer yet there is none, and the first sync asks for everything.
 */
export const momentOfLatestAnswer = () =>
  latestAnswer && new Date(latestAnswer).toISOString().replace(/[TZ]/g, ' ').trim()

/** One POST to the service. Throws when no answer comes, whatever the reason the platform gives. */
export async function post<R>(query: string, variables?: unknown, accessToken?: string): Promise<Answer<R>> {
  const headers: Record<string, string> = { 'content-type': 'application/json' }
  if (accessToken !== undefined) headers.authorization = `Bearer ${accessToken}`
  const waiting = new AbortController()
  const timer = setTimeout(() => waiting.abort(), patience)
  try {
    const response = await fetch(`${settings.apiUrl}/gql`, {
      method: 'POST',
      headers,
      body: JSON.stringify({ query, variables }),
      signal: waiting.signal,
    })
    noteClock(response.headers.get('date'))
    return { ...(await response.json()), isOk: response.ok }
  } catch (error) {
    if (error instanceof SyntaxError) throw error
    throw new Error(ERROR_MESSAGE.NETWORK_FAILED)
  } finally {
    clearTimeout(timer)
  }
}

function noteClock(date: string | null) {
  if (!date) return
  latestAnswer = date
  const difference = Date.parse(date) - Date.now()
  clockDifference = Math.abs(difference) > 5000 ? difference : 0
}
