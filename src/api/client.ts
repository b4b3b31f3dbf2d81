import type { DocumentTypeDecoration } from '@graphql-typed-document-node/core'
import type { Client } from 'graphql-ws'
import { settings } from '@/platform/settings'
import { ERROR_MESSAGE, store, WorkflowRunner } from '@/store'
import { post } from './post'
import { freshAccessToken } from './session/accessToken'
import { currentSession } from './session/logout'

export const FORBIDDEN_RESOURCE = ERROR_MESSAGE.FORBIDDEN_RESOURCE

interface Options {
  /** False for what a signed-out visitor may ask. */
  signedIn?: boolean
}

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
  const session = currentSession()
  if (store.getState().authorized) await freshAccessToken(operationName(query))
  const { data, errors } = await post<R>(query, variables, signedIn ? store.getState().access_token : undefined)
  // Somebody else may be signed in by now, and what is written into the state would be theirs.
  if (session !== currentSession()) throw new Error('The one who asked has signed out')
  if (!errors?.length) return data as R

  for (const error of errors) {
    if (error.message === FORBIDDEN_RESOURCE) WorkflowRunner.run(['permissions', 'getPermissionsForUser'])
  }
  throw new Error(errors.map((error) => error.message).join('\n'))
}

let socket: Promise<Client> | undefined

/** Listens to a subscription until the returned function is called. */
export function subscribe<R, V>(
  document: DocumentTypeDecoration<R, V>,
  variables: V,
  onEvent: (data: R) => void,
): () => void {
  const query = String(document)
  let isWanted = true
  let stop = () => {}

  socket ??= connect()
  socket.then((client) => {
    if (!isWanted) return
    stop = client.subscribe<R>(
      { query, variables: variables as Record<string, unknown> },
      { next: ({ data }) => data && onEvent(data), error: () => {}, complete: () => {} },
    )
  })

  return () => {
    isWanted = false
    stop()
  }
}

async function connect() {
  const { createClient } = await import('graphql-ws')
  return createClient({
    url: `${settings.apiUrl.replace(/^http/, 'ws')}/wsgql`,
    keepAlive: 10_000,
    retryAttempts: 1000,
    shouldRetry: () => true,
    connectionParams: async () => {
      if (store.getState().authorized) await freshAccessToken('subscription').catch(() => {})
      return { authorization: `Bearer ${store.getState().access_token}` }
    },
  })
}

const operationName = (query: string) => /(?:query|mutation)\s+(\w+)/.exec(query)?.[1] ?? ''
