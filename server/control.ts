import type { IncomingMessage, ServerResponse } from 'node:http'
import { push } from './accounts/push.ts'
import { readText } from './api/body.ts'
import type { Service } from './context.ts'
import { addBulkPosts } from './seed/bulkPosts.ts'
import { seeds } from './seed/index.ts'
import { defaultSettings } from './settings.ts'

interface Call {
  name: string
  variables: unknown
  time: string
}

/** What the next calls of an operation suffer. */
interface Fault {
  /** The name of one, or "PUT" for files that are sent. */
  operation: string
  times: number
  message?: string
  status?: number
  delayMs?: number
  /** The call is carried out, its answer is lost. */
  drop?: boolean
}

/** Lets tests and people see what the service is asked, and change what it does. */
export interface Control {
  record(name: string, variables: unknown): void
  /** The fault that the next call of the operation meets, after its delay. */
  nextFault(operation: string): Promise<Fault | undefined>
  answer(request: IncomingMessage, response: ServerResponse, name: string): Promise<unknown>
}

export function createControl(service: Service): Control {
  const calls: Call[] = []
  let faults: Fault[] = []

  const seen: Record<string, object> = { operations: calls, mail: service.mails, events: service.collected }

  const changes: Record<string, (change: any) => unknown> = {
    async reset({ seed = 'family' }: { seed?: keyof typeof seeds }) {
      Object.assign(service.settings, defaultSettings)
      faults = []
      calls.length = 0
      service.clear()
      await seeds[seed](service)
    },
    settings(settings: Partial<typeof defaultSettings>) {
      for (const key of Object.keys(settings) as (keyof typeof settings)[]) {
        Object.assign(service.settings, { [key]: settings[key] ?? defaultSettings[key] })
      }
      return service.settings
    },
    fail: (fault: Omit<Fault, 'times'>) => void faults.push({ times: 1, ...fault }),
    posts: (wanted) => addBulkPosts(service, wanted),
    push({ email, ...message }) {
      const user = service.db.get`SELECT uid FROM users WHERE email = ${email}`
      return { devices: user ? push(service, user.uid, message) : 0 }
    },
  }

  return {
    record(name, variables) {
      calls.push({ name, variables: withoutSecrets(variables), time: new Date().toISOString() })
    },

    async nextFault(operation) {
      const fault = faults.find((each) => each.operation === operation)
      if (!fault) return undefined
      fault.times--
      if (fault.times <= 0) faults = faults.filter((each) => each !== fault)
      if (fault.delayMs) await new Promise((resolve) => setTimeout(resolve, fault.delayMs))
      return fault
    },

    async answer(request, response, name) {
      if (!isFromHere(request)) return response.writeHead(403).end()
      const isQuestion = request.method === 'GET'
      if (!(name in (isQuestion ? seen : changes))) {
        return response.writeHead(404).end(`There is no ${request.method} /control/${name}\n`)
      }
      const text = isQuestion ? '' : await readText(request)
      try {
        const answer = isQuestion ? seen[name] : await changes[name]?.(JSON.parse(text || '{}'))
        response.writeHead(200, { 'content-type': 'application/json' }).end(JSON.stringify(answer ?? {}))
      } catch (error) {
        console.error(error)
        response.writeHead(500).end(`${error}\n`)
      }
    },
  }
}

/**
 * Whether somebody on this machine is asking. A web page that is open in a browser here does not count: it names itself
 * as the origin or, when its own name leads here, as the host.
 */
function isFromHere({ headers, socket }: IncomingMessage) {
  const isLocal = ['127.0.0.1', '::1', '::ffff:127.0.0.1'].includes(socket.remoteAddress ?? '')
  const isOwnHost = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(headers.host ?? '')
  return isLocal && isOwnHost && [undefined, `http://${headers.host}`].includes(headers.origin)
}

const secretNames = /token|password|secret|authCode|^code$/i

function withoutSecrets(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutSecrets)
  if (!value || typeof value !== 'object') return value
  return Object.fromEntries(
    Object.entries(value).map(([name, inner]) => [name, secretNames.test(name) ? '…' : withoutSecrets(inner)]),
  )
}
