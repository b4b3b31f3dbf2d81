import { noteAnswer } from '@/bridge/connection'
import { noteServerTime } from '@/formats/serverClock'
import { deviceTimeZone } from '@/platform/device/locale'
import { randomId } from '@/platform/randomId'
import { settings } from '@/platform/settings'
import { ERROR_MESSAGE } from '@/store'
import { RequestFailure } from './failures'

/** Without a sign of life for so long, a request is taken for lost. All posts of a family take longer on a slow line. */
const longestSilence = 60_000

export interface Answer<R> {
  /** Whether it came with a status of success. */
  isOk: boolean
  status: number
  data?: R | null
  errors?: { message: string }[]
}

/**
 * Whether there is a connection all the same: the service has a bad moment, or it refuses this one request. What answers
 * in its place, as the sign-in page of a hotel does, has other things to say.
 */
const isOfService = (status = 0) => status >= 500 || [400, 410, 413].includes(status)

async function readText({ body }: Response, onPart: () => void) {
  const reader = body?.getReader()
  const decoder = new TextDecoder()
  let text = ''
  for (let part = await reader?.read(); part?.value; part = await reader?.read()) {
    onPart()
    text += decoder.decode(part.value, { stream: true })
  }
  return text
}

/**
 * Sends one operation to the service, without a session's care: `request` is for everything but the session itself.
 * Throws when no answer of the service comes, whatever else may have answered in its place.
 */
export async function sendOperation<R>(query: string, variables?: unknown, accessToken?: string): Promise<Answer<R>> {
  // It may be sent twice when a connection breaks, also by the browser itself. By its id the service acts only once.
  const headers: Record<string, string> = { 'content-type': 'application/json', 'request-id': randomId() }
  if (accessToken !== undefined) headers.authorization = `Bearer ${accessToken}`
  const timeZone = deviceTimeZone()
  if (timeZone) headers['time-zone'] = timeZone
  const waiting = new AbortController()
  const giveUp = () => waiting.abort()
  let timer = setTimeout(giveUp, longestSilence)
  const goOnWaiting = () => {
    clearTimeout(timer)
    timer = setTimeout(giveUp, longestSilence)
  }
  let status: number | undefined
  try {
    const send = () =>
      fetch(`${settings.apiUrl}/gql`, {
        method: 'POST',
        headers,
        body: JSON.stringify({ query, variables }),
        signal: waiting.signal,
      })
    // At the end of a tunnel everything on its way breaks, and the line is there again.
    const response = await send().catch((error) => {
      if (waiting.signal.aborted) throw error
      goOnWaiting()
      return send()
    })
    if (!response.ok) status = response.status
    noteServerTime(response.headers.get('date'))
    const answer = JSON.parse(await readText(response, goOnWaiting))
    if (!('data' in answer || 'errors' in answer)) throw new Error('Something else has answered')
    noteAnswer(true)
    return { ...answer, isOk: response.ok, status: response.status }
  } catch {
    noteAnswer(isOfService(status))
    throw new RequestFailure(ERROR_MESSAGE.NETWORK_FAILED, status)
  } finally {
    clearTimeout(timer)
  }
}
