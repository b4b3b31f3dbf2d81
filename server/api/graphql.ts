/*
 * Runs GraphQL operations that come as a POST. The body is parsed and validated, the call is
 * recorded, and a fault can take the place of the answer before or after the operation is
 * executed. The context for execution comes from the token in the header. Validated documents are
 * kept between requests, while everything else belongs to one request.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { type DocumentNode, execute, type GraphQLSchema, Kind, parse, validate } from 'graphql'
import type { Faults } from '../control.ts'
import type { Context, Service } from '../service.ts'
import { Refusal } from './refusal.ts'

export interface Call {
  name: string
  variables: unknown
  time: string
}

const documents = new Map<string, DocumentNode>()

/** Answers an operation sent as a POST. */
export async function answerOperation(
  request: IncomingMessage,
  response: ServerResponse,
  schema: GraphQLSchema,
  service: Service,
  faults: Faults,
) {
  const { query, variables, operationName } = JSON.parse(await bodyOf(request))
  const document = documents.get(query) ?? parse(query)
  // Only documents without errors are kept, so one that is found needs no second validation. This
  // holds for a single schema, as the key is the text alone.
  if (!documents.has(query)) {
    const errors = validate(schema, document)
    if (errors.length) return send(response, { errors })
    documents.set(query, document)
  }

  const name = operationNames(document)[0] ?? ''
  // Recorded before any fault, so calls that are made to fail are recorded as well; those refused
  // by validation are not.
  faults.record({ name, variables: withoutSecrets(variables), time: new Date().toISOString() })
  // `status` and `message` end the request before anything is executed. `drop` comes after it: the
  // change is made and only its answer is lost.
  const fault = await faults.next(name)
  if (fault?.status) return response.writeHead(fault.status).end()
  if (fault?.message) return send(response, { data: null, errors: [{ message: fault.message }] })

  const contextValue = await contextOf(service, originOf(request), request.headers.authorization)
  const result = await execute({ schema, document, variableValues: variables, operationName, contextValue })
  // A browser that has heard nothing at all sends the same once more by itself, without telling the app.
  if (fault?.drop) return response.writeHead(200).write('{', () => response.destroy())
  // Without errors the field is undefined, and `JSON.stringify` leaves it out.
  send(response, { ...result, errors: result.errors?.map(presentable) })
}

/** The fields an operation asks for, which are the names by which the service knows operations. */
const operationNames = (document: DocumentNode) =>
  document.definitions.flatMap((definition) =>
    definition.kind === Kind.OPERATION_DEFINITION
      ? definition.selectionSet.selections.flatMap((field) => (field.kind === Kind.FIELD ? [field.name.value] : []))
      : [],
  )

export async function contextOf(service: Service, origin: string, authorization?: string): Promise<Context> {
  // "Bearer abc" is checked as "abc", a missing header as an empty text.
  const signedIn = await service.tokens.check(authorization?.replace(/^Bearer /, '') ?? '')
  return { ...service, ...signedIn, origin } as Context
}

export const originOf = (request: IncomingMessage) => `http://${request.headers.host}`

/** What went wrong inside the service is written here and told to nobody. */
export function presentable(error: { message: string; originalError?: unknown }) {
  if (!error.originalError || error.originalError instanceof Refusal) return error
  console.error(error.originalError)
  return { ...error, message: 'Internal server error' }
}

/**
 * `code` has to be the whole name, the others may be a part of it: `refreshToken` matches,
 * `colorCode` doesn't.
 */
const secretNames = /token|password|secret|authCode|^code$/i

/**
 * Builds copies at every depth, so `execute` still gets the real values. Under a secret name the
 * whole value is replaced, even an object.
 */
function withoutSecrets(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutSecrets)
  if (!value || typeof value !== 'object') return value
  return Object.fromEntries(
    Object.entries(value).map(([name, inner]) => [name, secretNames.test(name) ? '…' : withoutSecrets(inner)]),
  )
}

function send(response: ServerResponse, answer: unknown) {
  response.writeHead(200, { 'content-type': 'application/json' }).end(JSON.stringify(answer))
}

export async function bodyOf(request: IncomingMessage) {
  const chunks: Buffer[] = []
  for await (const chunk of request) chunks.push(chunk)
  // The chunks are joined before decoding, because a letter of several bytes can be split between
  // two of them.
  return Buffer.concat(chunks).toString()
}
