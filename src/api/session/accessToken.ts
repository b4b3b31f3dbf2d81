import { serverTime } from '@/formats/serverClock'
import { crashReporter } from '@/platform/services/crashReporter'
import { persist, StateHelper, store, WorkflowRunner } from '@/store'
import { isRefusal, messageOf, RequestFailure } from '../failures'
import { sendOperation } from '../sendOperation'
import { endSession } from './logout'
import { claimsOf } from './tokenClaims'

const remainingSeconds = 30
const noAccessToken = 'Unable to retrieve new access token'

const refreshV2 = `mutation refreshV2($refreshToken: String!) {
  refreshV2(refreshToken: $refreshToken) { access_token refresh_token }
}`
const confirmRefresh = `mutation confirmRefresh($newRefreshToken: String!) {
  confirmRefresh(newRefreshToken: $newRefreshToken)
}`

interface Pair {
  access_token?: string
  refresh_token?: string
}

let refreshing: Promise<void> | undefined

/**
 * Resolves once the stored access token can be used, which one that was refused can't. The first who needs a new one
 * starts the refresh, everybody else waits for the same one; when it fails, it fails for all of them.
 */
export async function freshAccessToken(operation: string, refused?: string) {
  const { access_token } = store.getState()
  const isRefused = access_token === refused
  if (!isRefused && secondsLeft(access_token) > remainingSeconds) return
  if (isRenewalUseless(access_token, isRefused)) return
  refreshing ??= refresh(operation).finally(() => {
    refreshing = undefined
  })
  await refreshing
}

/** The access token that came last, to see what it is good for. */
let newest: { token: string; since: number; hasRunOut: boolean; wasAccepted?: boolean } | undefined

/** To be called with how the service has taken a token. Its first use counts. */
export function noteUse(token: string | undefined, isAccepted: boolean) {
  if (newest && token === newest.token) newest.wasAccepted ??= isAccepted
}

/** Milliseconds before a token that has not worked from the beginning is renewed. */
const patience = 60_000

/**
 * Whether another token would fare no better than this one, which has only just come: the service refuses whatever it gives,
 * or the clock is wrong, by which it had run out before it came. Each new token has the app ask for everything again, and
 * so for the next one, without an end.
 */
function isRenewalUseless(token: string, isRefused: boolean) {
  if (token !== newest?.token || performance.now() - newest.since > patience) return false
  return isRefused ? !newest.wasAccepted : newest.hasRunOut || secondsLeft(token) > 0
}

function secondsLeft(token: string): number {
  try {
    return claimsOf(token).exp - Math.floor(serverTime() / 1000) || 0
  } catch {
    return 0
  }
}

async function refresh(operation: string) {
  const refreshToken = store.getState().refresh_token
  try {
    if (!refreshToken) crashReporter.message('Error in refresh_token. Refresh token: ', 'error')
    const { data, errors = [], status } = await sendOperation<{ refreshV2?: Pair }>(refreshV2, { refreshToken })
    const refusals = errors.map(({ message }) => message)
    const pair = data?.refreshV2
    if (refusals.length) {
      crashReporter.message(`handleResponse errors: ${JSON.stringify(refusals)}`)
    } else if (!pair?.access_token || !pair.refresh_token) {
      const has = [pair?.access_token, pair?.refresh_token].map(Boolean)
      crashReporter.message(`handleResponse error res: boolAccessToken:${has[0]}, refreshToken:${has[1]}`)
    }
    if (!pair) throw new RequestFailure([noAccessToken, ...refusals].join(': '), status)
    await rotate(pair, refreshToken)
  } catch (error) {
    await handleFailure(error, operation, refreshToken)
    throw isRefusal(error) ? new Error(messageOf(error)) : error // it is no answer to what was about to be asked
  }
}

/** Whoever signed out, or in as somebody else, while the answer was on its way has no use for it. */
const isStillSession = (refreshToken: string) => {
  const { authorized, refresh_token } = store.getState()
  return authorized && refresh_token === refreshToken
}

async function rotate({ access_token, refresh_token }: Pair, refreshToken: string) {
  if (!refresh_token || !access_token) {
    if (!refresh_token) crashReporter.message("Fetch didn't return refresh token", 'error')
    return
  }
  if (!isStillSession(refreshToken)) return
  newest = { token: access_token, since: performance.now(), hasRunOut: secondsLeft(access_token) <= 0 }
  StateHelper.setAll({ new_refresh_token: refresh_token, access_token })
  persist.flush() // the server forgets the old token with the confirmation

  const { data, errors } = await sendOperation(confirmRefresh, { newRefreshToken: refresh_token }, access_token)
  if (data) {
    if (isStillSession(refreshToken)) StateHelper.setAll({ refresh_token, new_refresh_token: '' })
    persist.flush()
    return
  }
  const messages = errors?.map(({ message }) => message) ?? []
  crashReporter.message(`handleFetch confirmRefresh error: ${messages[0]} ${JSON.stringify(messages)}`, 'error')
}

async function handleFailure(error: unknown, operation: string, refreshToken: string) {
  const message = messageOf(error)
  const info = `Operation: ${JSON.stringify(operation)} ${message}`
  if (message.includes('Refresh token is not valid')) {
    crashReporter.message(`handleError, Token refresh is not valid error ${info}`, 'error')
  }
  if (!message.includes(noAccessToken)) return
  crashReporter.message(`handleError, Token refresh error ${info}`, 'error')
  WorkflowRunner.run(['analytics', 'logEvent'], { eventName: 'refresh_token_error', params: { info } })

  if (!isRefusal(error) || !isStillSession(refreshToken)) return
  const pending = store.getState().new_refresh_token
  if (pending && refreshToken && pending !== refreshToken) StateHelper.setIn(['refresh_token'], pending)
  else endSession()
}
