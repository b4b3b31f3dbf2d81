/*
 * Runs sendOperation against small HTTP servers on the loopback address to check how long it waits
 * and when it sends again. The first test drives the 60-second limit on silence with fake timers,
 * while the bytes travel over a real connection. The second breaks a connection and compares the
 * ids of the requests.
 */
import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterEach, expect, test, vi } from 'vitest'
import { newDevice } from '@/../test/device.ts'

afterEach(() => vi.useRealTimers())

test('an answer may take longer than a minute, as long as some of it keeps coming', async () => {
  const service = createServer().listen(0, '127.0.0.1')
  await once(service, 'listening')
  await newDevice({ url: `http://localhost:${(service.address() as AddressInfo).port}` })
  const { sendOperation } = await import('./sendOperation')
  const decode = vi.spyOn(TextDecoder.prototype, 'decode')
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })

  const askSlowly = async (parts: string[]) => {
    const requests = once(service, 'request')
    const asked = sendOperation('query { anything }')
    const [, response] = await requests
    for (const part of parts) {
      decode.mockClear()
      response.write(part)
      // The silence timer restarts just before a part is decoded, so the 50 seconds below count
      // from a fresh start.
      await vi.waitFor(() => expect(decode).toHaveBeenCalled())
      vi.advanceTimersByTime(50_000)
    }
    // Wrapped in an object, because an async function that returned the promise itself would wait
    // for the answer.
    return { asked, response }
  }

  // Three parts make 150 seconds in all, yet no silence reaches 60.
  const complete = await askSlowly(['{"data":', '"all of', ' it"'])
  complete.response.end('}')
  expect((await complete.asked).data).toBe('all of it')

  const { asked } = await askSlowly(['{"data":'])
  // 50 and 10 seconds without another part reach the limit.
  vi.advanceTimersByTime(10_000)
  await expect(asked).rejects.toThrow()
  service.close()
  service.closeAllConnections()
})

test('what breaks with its connection is sent once more, under the same id', async () => {
  const ids: unknown[] = []
  const service = createServer(({ headers, socket }, response) => {
    ids.push(headers['request-id'])
    if (ids.length === 1) socket.destroy()
    else response.end('{"data":"said"}')
  }).listen(0, '127.0.0.1')
  await once(service, 'listening')
  await newDevice({ url: `http://localhost:${(service.address() as AddressInfo).port}` })
  const { sendOperation } = await import('./sendOperation')

  expect((await sendOperation('mutation { anything }')).data).toBe('said')
  expect(ids).toEqual([ids[0], ids[0]])
  service.close()
})
