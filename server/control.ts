import type { IncomingMessage, ServerResponse } from 'node:http'
import { push } from './accounts/push.ts'
import { bodyOf, type Call } from './api/graphql.ts'
import { addBulkPosts } from './seed/bulkPosts.ts'
import { seeds } from './seed/index.ts'
import { defaultSettings, type Service } from './service.ts'

/** What the next calls of an operation suffer. */
export interface Fault {
  operation: string
  times?: number
  message?: string
  status?: number
  delayMs?: number
  /** The call is carried out, its answer is lost. */
  drop?: boolean
}

export interface Faults {
  calls: Call[]
  record(call: Call): void
  add(fault: Fault): void
  /** The fault that the next call of the operation meets, after its delay. */
  next(operation: string): Promise<Fault | undefined>
  clear(): void
}

export function createFaults(): Faults {
  let waiting: Fault[] = []
  const calls: Call[] = []

  return {
    calls,
    record(call) {
      calls.push(call)
    },
    add(fault) {
      waiting.push({ ...fault, times: fault.times ?? 1 })
    },
    async next(operation) {
      const fault = waiting.find((each) => each.operation === operation)
      if (!fault) return undefined
      fault.times = (fault.times ?? 1) - 1
      if (fault.times <= 0) waiting = waiting.filter((each) => each !== fault)
      if (fault.delayMs) await new Promise((resolve) => setTimeout(resolve, fault.delayMs))
      return fault
    },
    clear() {
      waiting = []
      calls.length = 0
    },
  }
}

/** Lets tests and people change what the service does. Open only on request, and only to this machine. */
export async function answerControl(
  request: IncomingMessage,
  response: ServerResponse,
  name: string,
  service: Service,
  faults: Faults,
) {
  const isLocal = ['127.0.0.1', '::1', '::ffff:127.0.0.1'].includes(request.socket.remoteAddress ?? '')
  if (!isLocal) return response.writeHead(403).end()

  const answer = (value: unknown = {}) =>
    response.writeHead(200, { 'content-type': 'application/json' }).end(JSON.stringify(value))

  if (request.method === 'GET') {
    if (name === 'operations') return answer(faults.calls)
    if (name === 'mail') return answer(service.mails)
    if (name === 'events') return answer(service.collected)
    return response.writeHead(404).end()
  }

  const body = JSON.parse((await bodyOf(request)) || '{}')
  if (name === 'reset') {
    Object.assign(service.settings, defaultSettings)
    faults.clear()
    service.clear()
    await seeds[(body.seed ?? 'family') as keyof typeof seeds](service)
    return answer()
  }
  if (name === 'settings') {
    for (const key of Object.keys(body) as (keyof typeof defaultSettings)[]) {
      Object.assign(service.settings, { [key]: body[key] ?? defaultSettings[key] })
    }
    return answer(service.settings)
  }
  if (name === 'fail') {
    faults.add(body)
    return answer()
  }
  if (name === 'posts') {
    await addBulkPosts(service, body)
    return answer()
  }
  if (name === 'push') return answer({ devices: push(service, body) })
  return response.writeHead(404).end()
}
