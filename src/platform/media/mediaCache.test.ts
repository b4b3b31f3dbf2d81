import { expect, test, vi } from 'vitest'
import { mediaCache } from './mediaCache'

test('pictures are fetched ahead although the line has broken within others', async () => {
  const fetched: unknown[] = []
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    fetched.push(address)
    return new Response(new ReadableStream({ pull: (body) => body.error(new TypeError('terminated')) }))
  })
  mediaCache.prefetchPictures(['1', '2', '3', '4', '5', '6'])
  await expect.poll(() => fetched).toHaveLength(6)
})

test.each([{ saveData: true }, { effectiveType: '3g' }])('nothing is fetched ahead on a line with %o', async (line) => {
  vi.stubGlobal('navigator', { connection: line })
  const fetched = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response())
  mediaCache.prefetchPictures(['1'])
  await mediaCache.fetchVideo('2')
  expect(fetched).not.toHaveBeenCalled()
})
