import { noteAnswer } from '@/bridge/connection'
import { noteServerTime } from '@/formats/serverClock'
import { settings } from '@/platform/settings'
import { ERROR_MESSAGE } from '@/store'

const requestTimeout = 60_000

export interface Answer<R> {
  /** Whether it came with a status of success. */
  isOk: boolean
  data?: R | null
  errors?: { message: string }[]
}

/**
 * Sends one operation to the service, without a session's care: `request` is for everything but the session itself.
 * Throws when no answer of the service comes, whatever else may have answered in its place.
 */
export async function sendOperation<R>(query: string, variables?: unknown, accessToken?: string): Promise<Answer<R>> {
  const headers: Record<string, string> = { 'content-type': 'application/json' }
  if (accessToken !== undefined) headers.authorization = `Bearer ${accessToken}`
  const waiting = new AbortController()
  const timer = setTimeout(() => waiting.abort(), requestTimeout)
  /** With a status of 500 and more there is a connection, and it is the service that has a bad moment. */
  let hasFailedItself = false
  try {
    const response = await fetch(`${settings.apiUrl}/gql`, {
      method: 'POST',
      headers,
      body: JSON.stringify({ query, variables }),
      signal: waiting.signal,
    })
    hasFailedItself = response.status >= 500
    noteServerTime(response.headers.get('date'))
    const answer = await response.json()
    if (!('data' in answer || 'errors' in answer)) throw new Error('Something else has answered')
    noteAnswer(true)
    return { ...answer, isOk: response.ok }
  } catch {
    noteAnswer(hasFailedItself)
    throw new Error(ERROR_MESSAGE.NETWORK_FAILED)
  } finally {
    clearTimeout(timer)
  }
}
