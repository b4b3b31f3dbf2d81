import type { IncomingMessage, Server, ServerResponse } from 'node:http'
import { promisify } from 'node:util'
import { gzip } from 'node:zlib'
import {
  type DocumentNode,
  type ExecutionResult,
  execute,
  GraphQLError,
  type GraphQLSchema,
  Kind,
  parse,
  validate,
  visit,
} from 'graphql'
import { useServer } from 'graphql-ws/use/ws'
import { WebSocketServer } from 'ws'
import type { Context, Service } from '../context.ts'
import type { Control } from '../control.ts'
import { knownZone } from '../time.ts'
import { checkValue, isTooLarge, largestBody, readJson } from './body.ts'
import { originOf, ownOrigin } from './callers.ts'
import { INTERNAL_ERROR } from './refusal.ts'

/** After these, the browser's cache would still show the family's photos to whoever comes next. */
const farewells = ['logout', 'deleteAccount']

/** On a thread of its own: nobody else waits meanwhile. */
const compress = promisify(gzip)
/** Characters from which an answer is compressed. */
const long = 2000

/** Answers a query or a mutation, which comes as a POST. */
export async function answerOperation(
  request: IncomingMessage,
  response: ServerResponse,
  schema: GraphQLSchema,
  service: Service,
  control?: Control,
) {
  const send = async (answer: object) => {
    const headers = { 'content-type': 'application/json' }
    const text = JSON.stringify(answer)
    if (text.length < long || !request.headers['accept-encoding']?.includes('gzip')) {
      return response.writeHead(200, headers).end(text)
    }
    const compressed = await compress(text)
    response.writeHead(200, { ...headers, 'content-encoding': 'gzip' }).end(compressed)
  }

  const { query = '', variables } = (await readJson(request, checkValue)) ?? {}
  const document = parseQuery(query)
  const errors = validate(schema, document)
  if (errors.length) return send({ errors })

  const name = operationName(document)
  control?.record(name, variables)
  const fault = await control?.nextFault(name)
  if (fault?.status) return response.writeHead(fault.status).end()
  if (fault?.message) return send({ data: null, errors: [{ message: fault.message }] })

  if (farewells.includes(name)) response.setHeader('clear-site-data', '"cache"')
  const act = async () => {
    const session = await service.sessions.sessionOf(tokenIn(request.headers.authorization))
    const contextValue = contextOf(service, request, session)
    const done = await execute({ schema, document, variableValues: variables, contextValue })
    try {
      await service.storage.removeFormer()
    } catch (error) {
      console.error(error) // what was asked for is done; the files go with the next operation
    }
    return done
  }
  const result = await (isMutation(document) ? actOnce(request, act) : act())
  // A browser that has heard nothing at all sends the same once more by itself, without telling the app.
  if (fault?.drop) return response.writeHead(200).write('{', () => response.destroy())
  await send({ ...result, errors: result.errors?.map(presentable) })
}

/** The latest answers to changes, by the id that the app gives to each request. */
const latestAnswers = new Map<string, Promise<ExecutionResult>>()
/** The app can notice after a minute that its connection broke, and need another one until it has sent the same again. */
const twoMinutes = 120_000

/**
 * When a connection breaks, the app or the browser itself sends the same request once more: a comment would be there
 * twice, and a film be paid twice. It gets the answer that was lost.
 */
function actOnce({ headers }: IncomingMessage, act: () => Promise<ExecutionResult>) {
  const id = headers['request-id']
  if (!id) return act()
  const key = `${id} ${headers.authorization}` // nobody else hears it
  const known = latestAnswers.get(key)
  if (known) return known
  const answer = act()
  latestAnswers.set(key, answer)
  setTimeout(() => latestAnswers.delete(key), twoMinutes).unref()
  return answer
}

/**
 * A question that never ends, or that asks for the same things again and again under other names, would hold up
 * everybody else. The app's longest has 200 words, one thing at its top, and two names for an id below.
 */
function parseQuery(query: string) {
  const document = parse(query, { maxTokens: 2000 })
  const namesOf = new Map<string, Set<string>>()
  const checkNumber = ({ value }: { value: string }) => {
    if (isTooLarge(Number(value))) throw new GraphQLError(`${value} is too large`)
  }
  visit(document, {
    IntValue: checkNumber,
    FloatValue: checkNumber,
    OperationDefinition({ selectionSet: { selections } }) {
      if (selections.length === 1 && selections[0]?.kind === Kind.FIELD) return
      throw new GraphQLError('An operation asks for one thing at its top')
    },
    Field({ name, alias }) {
      const names = namesOf.get(name.value) ?? new Set()
      namesOf.set(name.value, names.add(alias?.value ?? name.value))
      if (names.size > 2) throw new GraphQLError(`${name.value} is asked for under too many names`)
    },
  })
  return document
}

/** Opens the socket over which subscriptions come, to those who may. Gives what closes it. */
export function answerSubscriptions(
  http: Server,
  path: string,
  schema: GraphQLSchema,
  service: Service,
  isAllowed: (request: IncomingMessage) => boolean,
) {
  const verifyClient = ({ req }: { req: IncomingMessage }) => isAllowed(req)
  const server = new WebSocketServer({ noServer: true, path, maxPayload: largestBody, verifyClient })
  http.on('upgrade', (request, socket, head) => {
    server.handleUpgrade(request, socket, head, (line) => server.emit('connection', line, request))
  })
  const sessions = new WeakMap<IncomingMessage, string | undefined>()
  return useServer(
    {
      schema,
      // Only who asks it hears that a question is refused: the line stays open for the others.
      onSubscribe(_, __, { query }) {
        try {
          parseQuery(String(query))
        } catch (error) {
          return [error as GraphQLError]
        }
      },
      jsonMessageReviver: checkValue,
      // A socket stays open for longer than the token is valid with which it was opened.
      async onConnect({ connectionParams, extra }) {
        const token = tokenIn(String(connectionParams?.authorization))
        sessions.set(extra.request, await service.sessions.sessionOf(token))
      },
      context: ({ extra }) => contextOf(service, extra.request, sessions.get(extra.request)),
      onNext: (_, __, ___, ____, result) => ({ ...result, errors: result.errors?.map(presentable) }),
      onError: (_, __, ___, errors) => errors.map(presentable),
    },
    server,
  )
}

const tokenIn = (authorization = '') => authorization.replace(/^Bearer /, '')

const contextOf = (service: Service, request: IncomingMessage, session?: string) =>
  ({
    ...service,
    user: service.sessions.userOf(session),
    session,
    origin: originOf(request),
    ownOrigin: ownOrigin(request),
    timeZone: knownZone(request.headers['time-zone']),
  }) as Context

/** The first field that is asked for, which is the name by which the service knows an operation. */
function operationName(document: DocumentNode) {
  const operation = document.definitions.find((definition) => definition.kind === Kind.OPERATION_DEFINITION)
  const field = operation?.selectionSet.selections[0]
  return field?.kind === Kind.FIELD ? field.name.value : ''
}

const isMutation = ({ definitions }: DocumentNode) =>
  definitions.some((definition) => 'operation' in definition && definition.operation === 'mutation')

/** What went wrong inside the service is written here and told to nobody. */
function presentable(error: GraphQLError) {
  if (!error.originalError || error.originalError instanceof GraphQLError) return error
  if (isRefusedByTable(error.originalError)) return { ...error.toJSON(), message: 'A value is not valid' }
  const { code } = error.originalError as NodeJS.ErrnoException
  if (code !== 'EPIPE' && code !== 'ECONNRESET') console.error(error.originalError) // else the page has just been closed
  return { ...error.toJSON(), message: INTERNAL_ERROR }
}

/** The tables name the values that a column can have: SQLite's code for a failed CHECK. */
const isRefusedByTable = (error: Error) => 'errcode' in error && error.errcode === 275
