import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Service } from '../context.ts'
import type { News } from '../events.ts'

/** Sends a notification to every device on which a user is signed in, and tells how many those are. */
export function push({ db, events }: Pick<Service, 'db' | 'events'>, userUid: string, message: News['push']) {
  const devices = db.all`
    SELECT token FROM devices JOIN sessions ON sessions.uid = sessionUid WHERE userUid = ${userUid}`
  for (const { token } of devices) events.publish(token, 'push', message)
  return devices.length
}

/** Keeps a line open to one device, over which its notifications come. */
export async function answerDevice(
  request: IncomingMessage,
  response: ServerResponse,
  { events }: Service,
  token: string,
) {
  const messages = events.subscribe(token, 'push')
  request.on('close', () => messages.return?.())
  response.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' })
  response.write(': connected\n\n')
  for await (const message of messages) response.write(`data: ${JSON.stringify(message)}\n\n`)
}
