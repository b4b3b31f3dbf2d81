/*
 * Checks with a fake clock and a mocked upload when `uploadMediaPresignedUrl` takes a transfer for
 * dead.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { files } from '@/platform/files'
import { aws } from './aws'

const minute = 60_000

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

// With all 3,000,000 bytes handed over, the limit is 60 s + 3,000,000 / 16,000 s = 247.5 s: 3
// minutes fit, 30 don't. With only a third sent it stays at 60 s.
test.each([
  { of: 'a photo that was handed over as a whole', sent: 3e6, minutes: 3, arrives: true },
  { of: 'one that has stopped on its way', sent: 1e6, minutes: 3, arrives: false },
  { of: 'one that nobody takes at its end', sent: 3e6, minutes: 30, arrives: false },
])('on a slow line, the upload of $of ends after $minutes minutes: $arrives', async ({ sent, minutes, arrives }) => {
  vi.useFakeTimers()
  vi.spyOn(files, 'upload').mockImplementation(
    (_, __, { onProgress, signal }) =>
      new Promise((resolve, reject) => {
        // Without this the promise would outlive the abort and still resolve with 200.
        signal?.addEventListener('abort', () => reject(new Error('Network request failed')))
        onProgress?.(sent, 3e6)
        setTimeout(() => resolve({ status: 200 }), minutes * minute)
      }),
  )
  const answer = aws.uploadMediaPresignedUrl({ preSignedUrl: '/photo?key', uri: 'photo', type: 'image/jpeg' })
  await vi.advanceTimersByTimeAsync(minutes * minute)
  expect((await answer).location).toBe(arrives ? '/photo' : undefined)
})
