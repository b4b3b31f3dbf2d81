/*
 * Checks when a part of the script is asked for again: once the server answers after a failed
 * delivery, but not after a fault that would only repeat itself. The retries are those of the
 * browser's `loadScript`; the one for phones calls `load` just once.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { loadScript } from './loadScript'

afterEach(() => vi.unstubAllGlobals())

const script = { Screen: 'here' }
/**
 * The `request` marks a script that did not arrive; an error without it is thrown on at once.
 */
const notArrived = () => Object.assign(new Error('Loading failed'), { request: '/script.js' })

test('a script comes once there is a connection again', async () => {
  const load = vi.fn().mockRejectedValueOnce(notArrived()).mockRejectedValueOnce(notArrived()).mockResolvedValue(script)
  const request = vi
    .fn()
    .mockRejectedValueOnce(new TypeError('Failed to fetch'))
    .mockResolvedValueOnce(new Response('Bad Gateway', { status: 502 }))
    .mockImplementation(async () => new Response())
  const page = new EventTarget()
  vi.stubGlobal('fetch', request)
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page))
  vi.stubGlobal('removeEventListener', page.removeEventListener.bind(page))

  const loading = loadScript(load)
  await vi.waitFor(() => expect(request).toHaveBeenCalled())
  expect(load).toHaveBeenCalledTimes(1)
  // Three waits have to end: after the failed request, after the 502, and before the third `load`.
  // The repeated "online" ends them sooner than the pause of three seconds would.
  await vi.waitFor(() => {
    page.dispatchEvent(new Event('online'))
    expect(load).toHaveBeenCalledTimes(3)
  })
  expect(await loading).toBe(script)
})

// The first row never asks the server. A 404 is below 500, so it ends the wait, but it is not ok.
test.each([
  ['fails by itself', () => new Error('A module throws'), new Response()],
  ['is not on the server', notArrived, new Response(null, { status: 404 })],
  ['a filter has replaced by a page', notArrived, new Response('', { headers: { 'content-type': 'text/html' } })],
])('a script that %s is not asked for again and again', async (_, failure, answer) => {
  vi.stubGlobal('fetch', async () => answer)
  const load = vi.fn().mockImplementation(() => Promise.reject(failure()))
  await expect(loadScript(load)).rejects.toThrow(failure().message)
  expect(load).toHaveBeenCalledTimes(1)
})
