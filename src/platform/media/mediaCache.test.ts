/*
 * Runs the browser's way of fetching ahead against a replaced fetch, line and observer, to see
 * when it goes on, stays silent or gives up.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { mediaCache } from './mediaCache'

afterEach(() => void vi.unstubAllGlobals())

test('pictures are fetched ahead although the line has broken within others', async () => {
  const fetched: unknown[] = []
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    fetched.push(address)
    // The answer itself arrives and only its body fails, so the error comes while the content is
    // read.
    return new Response(new ReadableStream({ pull: (body) => body.error(new TypeError('terminated')) }))
  })
  mediaCache.prefetchPictures(['1', '2', '3', '4', '5', '6'])
  // Four run at a time, so the fifth and sixth are asked for only if a failure does not end the
  // loop.
  await expect.poll(() => fetched).toHaveLength(6)
})

test.each([{ saveData: true }, { effectiveType: '3g' }])('nothing is fetched ahead on a line with %o', async (line) => {
  vi.stubGlobal('navigator', { connection: line })
  const fetched = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response())
  mediaCache.prefetchPictures(['1'])
  await mediaCache.fetchVideo('2')
  expect(fetched).not.toHaveBeenCalled()
})

test('a film that is fetched ahead makes way once somebody has waited for a picture', async () => {
  let tell: (seen: unknown) => void = () => {}
  class Observer {
    constructor(hear: typeof tell) {
      tell = hear
    }
    observe() {}
  }
  vi.stubGlobal('PerformanceObserver', Observer)
  // The observer is made as the module loads, so it has to load again to get the replaced one.
  vi.resetModules()
  const { mediaCache } = await import('./mediaCache')
  vi.spyOn(globalThis, 'fetch').mockImplementation(
    (_, { signal } = {}) =>
      new Promise((_, reject) => signal?.addEventListener('abort', () => reject(new Error('ended')))),
  )
  const film = mediaCache.fetchVideo('film')
  // 5000 milliseconds is above the limit of 3000, which aborts the signal that the film's fetch
  // already listens to.
  tell({ getEntries: () => [{ initiatorType: 'img', duration: 5000 }] })
  await expect(film).rejects.toThrow('ended')
})
