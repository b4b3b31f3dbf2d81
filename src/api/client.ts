import type { DocumentTypeDecoration } from '@graphql-typed-document-node/core'
import type { Client } from 'graphql-ws/client'
import { loadScript } from '@/platform/app/loadScript'
import { network } from '@/platform/device/network'
import { settings } from '@/platform/settings'
import { ERROR_MESSAGE, store, WorkflowRunner } from '@/store'
import { RequestFailure } from './failures'
import { type Answer, sendOperation } from './sendOperation'
import { freshAccessToken, noteUse } from './session/accessToken'
import { whileSignedIn } from './session/logout'

interface Options {
  signedIn?: boolean
}

/** Who may ask without being signed in. */
export const visitor: Options = { signedIn: false }

type Arguments<V> =
  V extends Record<string, never> ? [variables?: undefined, options?: Options] : [variables: V, options?: Options]

/**
 * Sends a query or a mutation and gives its data. It carries the access token of the moment it is sent. A refusal
 * by the server and a lost connection both throw; `knownFailure` tells what it was.
 */
export async function request<R, V>(
  document: DocumentTypeDecoration<R, V>,
  ...[variables, { signedIn = true } = {}]: Arguments<V>
): Promise<R> {
  const query = String(document)
  let accessToken: string | undefined
  const send = async () => {
    if (store.getState().authorized) await whileSignedIn(freshAccessToken(operationName(query), accessToken))
    accessToken = signedIn ? store.getState().access_token : undefined
    const answer = await whileSignedIn(sendOperation<R>(query, variables, accessToken))
    noteUse(accessToken, !isRefused(answer))
    return answer
  }
  const isRefused = ({ errors }: Answer<R>) => !!errors?.some(({ message }) => message === ERROR_MESSAGE.UNAUTHORIZED)

  let answer = await send()
  if (signedIn && store.getState().authorized && isRefused(answer)) answer = await send()
  const { data, errors, isOk, status } = answer
  if (!errors?.length) return data as R

  for (const { message } of errors) {
    if (message === ERROR_MESSAGE.FORBIDDEN_RESOURCE) handleForbiddenResolverResponse()
  }
  throw new RequestFailure(errors.map(({ message }) => message).join('\n'), isOk ? undefined : status)
}

/** Something is not allowed any more: learns what is, without holding up whoever has asked. */
export function handleForbiddenResolverResponse() {
  WorkflowRunner.run(['permissions', 'refreshAccess'])
}

let socket: Promise<Client> | undefined

/**
 * Listens to a subscription until the returned function is called, or until the one who listens has signed out. What
 * happens while the connection is lost is never sent again: `onReturn` runs whenever it is back, to ask for that once.
 */
export function subscribe<R, V>(
  document: DocumentTypeDecoration<R, V>,
  variables: V,
  onEvent: (data: R) => void,
  onReturn?: () => void,
): () => void {
  const query = String(document)
  let isWanted = true
  let stop = () => {}

  socket ??= connect()
  socket.then(
    (client) => {
      if (!isWanted) return
      const stopListening = client.subscribe<R>(
        { query, variables: variables as Record<string, unknown> },
        { next: ({ data }) => data && onEvent(data), error: () => {}, complete: () => {} },
      )
      // What is asked before the server listens again could miss something once more.
      const stopWatching = client.on('connected', (_socket, _payload, wasLost) => {
        if (wasLost && onReturn) setTimeout(() => isWanted && onReturn())
      })
      stop = () => {
        stopListening()
        stopWatching()
      }
    },
    () => {}, // the next one who listens tries again
  )

  return () => {
    isWanted = false
    stop()
  }
}

/** The server knows a socket by the one who opened it, so that each session has its own. */
function connect() {
  const connecting = whileSignedIn(openSocket())
  const forget = () => {
    stopWatching()
    if (socket === connecting) socket = undefined
  }
  const stopWatching = store.subscribe(({ authorized }, before) => {
    if (authorized || !before.authorized) return
    forget()
    connecting.then((client) => client.dispose()).catch(() => {})
  })
  connecting.catch(forget) // somebody has signed out before it was there
  return connecting
}

async function openSocket() {
  const { createClient } = await loadScript(() => import('graphql-ws/client'))
  let silence: ReturnType<typeof setTimeout>
  const client = createClient({
    url: `${settings.apiUrl.replace(/^http/, 'ws')}/wsgql`,
    keepAlive: 10_000,
    retryAttempts: Number.POSITIVE_INFINITY, // a page can be open for weeks, and the service away for a night
    retryWait: untilNextAttempt,
    shouldRetry: () => true,
    on: {
      // After a change of networks a connection can be dead without being closed: it is given up when nobody answers.
      ping: (isReceived) => {
        if (!isReceived) silence = setTimeout(client.terminate, 10_000)
      },
      pong: () => clearTimeout(silence),
      closed: () => clearTimeout(silence),
    },
    connectionParams: async () => {
      // The service would listen to nobody whose token has run out, and not say so again: the next attempt renews it.
      if (store.getState().authorized) await freshAccessToken('subscription').catch(client.terminate)
      return { authorization: `Bearer ${store.getState().access_token}` }
    },
  })
  return client
}

/** Waits longer after each failure, up to half a minute, and no longer once the device is connected again. */
async function untilNextAttempt(failures: number) {
  const seconds = Math.min(2 ** failures, 30) + Math.random()
  await new Promise<void>((resolve) => {
    const go = () => {
      clearTimeout(timer)
      stopListening()
      resolve()
    }
    const timer = setTimeout(go, seconds * 1000)
    const stopListening = network.listen(() => network.isConnected() && go())
  })
}

const operationName = (query: string) => /(?:query|mutation)\s+(\w+)/.exec(query)?.[1] ?? ''
