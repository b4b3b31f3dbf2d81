import { afterEach, expect, test, vi } from 'vitest'
import { loadScript } from './loadScript'

afterEach(() => vi.unstubAllGlobals())

const script = { Screen: 'here' }
const notArrived = () => Object.assign(new Error('Loading failed'), { request: '/script.js' })

test('a script comes once there is a connection again', async () => {
  const load = vi.fn().mockRejectedValueOnce(notArrived()).mockRejectedValueOnce(notArrived()).mockResolvedValue(script)
  const request = vi
    .fn()
    .mockRejectedValueOnce(new TypeError('Failed to fetch'))
    .mockResolvedValueOnce({ status: 502 })
    .mockResolvedValue({ ok: true, status: 200 })
  const page = new EventTarget()
  vi.stubGlobal('fetch', request)
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page))
  vi.stubGlobal('removeEventListener', page.removeEventListener.bind(page))

  const loading = loadScript(load)
  await vi.waitFor(() => expect(request).toHaveBeenCalled())
  expect(load).toHaveBeenCalledTimes(1)
  await vi.waitFor(() => {
    page.dispatchEvent(new Event('online'))
    expect(load).toHaveBeenCalledTimes(3)
  })
  expect(await loading).toBe(script)
})

test.each([
  ['fails by itself', () => new Error('A module throws'), 1],
  ['is not on the server', notArrived, 1],
])('a script that %s is not asked for again and again', async (_, failure, tries) => {
  vi.stubGlobal('fetch', async () => ({ ok: false, status: 404 }))
  const load = vi.fn().mockImplementation(() => Promise.reject(failure()))
  await expect(loadScript(load)).rejects.toThrow(failure().message)
  expect(load).toHaveBeenCalledTimes(tries)
})
