/*
 * Puts a TCP relay between a phone and the service, so that tests can break the line under a
 * GraphQL subscription and watch `subscribe` recover. One test silences the line and drives the
 * client's timers by a fake clock; the other cuts it when the access token has run out. Both
 * publish events again and again, since one sent while nobody listens is lost.
 */
import { type AddressInfo, connect, createServer, type Socket } from 'node:net'
import { afterEach, expect, test, vi } from 'vitest'
import { newDevice, signIn } from '@/../test/device.ts'
import { control, server } from '@/../test/service.ts'
import { sleep } from '@/platform/sleep'

afterEach(() => vi.useRealTimers())

/** A network that can stop carrying anything without closing a connection, as happens when a phone changes to another. */
async function startNetwork() {
  const lines: [Socket, Socket][] = []
  const network = createServer((phone) => {
    const service = connect(Number(new URL(server.url).port), '127.0.0.1')
    // Destroying a socket in mid-transfer can raise an error on its partner, and an `error` event
    // without a listener would end the test process.
    for (const line of [phone, service]) line.on('error', () => {})
    phone.pipe(service).pipe(phone)
    lines.push([phone, service])
  })
  await new Promise<void>((resolve) => network.listen(0, '127.0.0.1', resolve))
  return {
    url: `http://localhost:${(network.address() as AddressInfo).port}`,
    die() {
      // Both sockets stay open, so neither end learns of it: only a ping without an answer can
      // tell the client.
      for (const [phone, service] of lines) {
        phone.unpipe(service)
        service.unpipe(phone)
      }
    },
    cut() {
      // `splice(0)` empties the list as it closes the lines, while the relay goes on accepting:
      // the client can connect again.
      for (const line of lines.splice(0).flat()) line.destroy()
    },
    end() {
      network.close()
      for (const line of lines.flat()) line.destroy()
    },
  }
}

test('a connection that is dead without being closed is opened anew, and who listens asks for what was missed', async () => {
  await control('reset', { seed: 'family' })
  const network = await startNetwork()
  const phone = await newDevice(network)
  await signIn(phone, 'parent@brisvale.test')
  const { db, events } = server.service
  const [mia] = db.all`SELECT * FROM subjects WHERE name = 'Mia'`
  const timelineUid = mia?.timelineUid
  const tell = () => events.publish(mia?.userUid, 'updates', { msg: 'updated', timelineUid })

  // The real timer is kept before the fake takes its place, because sockets need real time to
  // pass.
  const pause = setTimeout
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const { subscribe } = await import('./client')
  const [onEvent, onReturn] = [vi.fn(), vi.fn()]
  const query =
    'subscription ($timelineUids: [String!]!) { updatesForTimelinesV2(timelineUids: $timelineUids) { msg } }'
  const stop = subscribe(query as never, { timelineUids: [timelineUid] }, onEvent, onReturn)
  const until = async (isDone: () => boolean, passing = 0) => {
    while (!isDone()) {
      tell()
      vi.advanceTimersByTime(passing)
      await new Promise((resolve) => pause(resolve, 2))
    }
  }

  await until(() => onEvent.mock.calls.length > 0)
  expect(onReturn).not.toHaveBeenCalled()
  network.die()
  // Each turn moves the clock by 50 ms: 200 turns reach the ping after 10 s, about 200 more the
  // `terminate` 10 s later, and then comes the wait before the next attempt.
  await until(() => onReturn.mock.calls.length > 0, 50)
  onEvent.mockClear()
  await until(() => onEvent.mock.calls.length > 0)
  expect(onReturn).toHaveBeenCalledTimes(1)
  stop()
  network.end()
})

test('who listens hears again after a wake-up in which the token had run out and could not be renewed at once', async () => {
  await control('reset', { seed: 'family' })
  await control('settings', { accessTokenSeconds: 4 }) // enough to begin to listen on a busy machine
  const network = await startNetwork()
  const phone = await newDevice(network)
  await signIn(phone, 'parent@brisvale.test')
  const { db, events } = server.service
  const [mia] = db.all`SELECT * FROM subjects WHERE name = 'Mia'`
  const timelineUid = mia?.timelineUid
  const { subscribe } = await import('./client')
  const onEvent = vi.fn()
  const query =
    'subscription ($timelineUids: [String!]!) { updatesForTimelinesV2(timelineUids: $timelineUids) { msg } }'
  const stop = subscribe(query as never, { timelineUids: [timelineUid] }, onEvent)
  const hears = () =>
    vi.waitFor(() => {
      events.publish(mia?.userUid, 'updates', { msg: 'updated', timelineUid })
      expect(onEvent).toHaveBeenCalled()
    })

  await hears()
  await sleep(4100)
  // A renewal on reconnecting meets this failure, whereupon `connectionParams` gives up that
  // connection; a later attempt has to renew the token.
  await control('fail', { operation: 'refreshV2', status: 503 })
  network.cut()
  onEvent.mockClear()
  await hears()
  stop()
  network.end()
})
