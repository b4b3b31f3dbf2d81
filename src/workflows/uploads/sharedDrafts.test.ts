import { expect, test, vi } from 'vitest'
import { newDevice } from '@/../test/device.ts'
import { server } from '@/../test/service.ts'

test('shared files outlive the app that lent them and keep their day, and what can’t be read is named', async () => {
  await newDevice(server)
  /** Takes an address for a picture when there is anything behind it. */
  class Image {
    decode = async () => {}
    naturalWidth = 4
    naturalHeight = 3
    onload?: (event: object) => void
    onerror?: () => void
    set src(address: string) {
      // An address without content counts as a broken picture. The files used here are imported
      // further down, which works because no address is set before that.
      files.info(address).then((info) => (info?.size ? this.onload?.({}) : this.onerror?.()))
    }
  }
  vi.stubGlobal('window', { Image })
  const { files } = await import('@/platform/files')
  // doMock only affects later imports, so it has to come before that of sharedDrafts. 9000 is in
  // milliseconds, as withinLimits compares it with the limit in seconds times 1000.
  vi.doMock('@/platform/video/videoDuration', () => ({ durationOfVideo: async () => 9000 }))
  const { keepSharedFiles, withinLimits } = await import('./sharedDrafts')
  const lend = (name: string, type: string, size: number) => {
    const address = URL.createObjectURL(new Blob([new Uint8Array(size)], { type }))
    return { address, name, type, modified: Date.UTC(2026, 4, 1) }
  }
  const hour = 60 * 60 * 1000
  const { noteServerTime } = await import('@/formats/serverClock')
  noteServerTime(new Date(Date.now() + hour).toUTCString()) // the device's clock is behind
  const shared = [
    { ...lend('undated.jpg', 'image/jpeg', 10), modified: undefined },
    lend('../party.WEBM', 'video/webm', 30),
    { address: 'blob:gone', name: 'gone.jpg', type: 'image/jpeg' },
    lend('mp4.png', 'image/png', 20),
    lend('empty.jpg', 'image/jpeg', 0),
  ]

  const {
    drafts: [undated, ...drafts],
    unreadable,
  } = await keepSharedFiles(shared)
  for (const { address } of shared) URL.revokeObjectURL(address)
  expect(drafts).toMatchObject([
    { mediaType: 'video', originalFilename: '../party.WEBM', duration: 9000, fileSize: 30 },
    { mediaType: 'photo', originalFilename: 'mp4.png', fileSize: 20, contentDate: Date.UTC(2026, 4, 1) },
  ])
  // Without a day of its own the file gets one by the server's clock, an hour ahead of the device;
  // 0.9 leaves six minutes of tolerance.
  expect(undated?.contentDate).toBeGreaterThan(Date.now() + 0.9 * hour)
  // The first has nothing behind its address; the second is copied, fails as a picture and is
  // removed again.
  expect(unreadable).toEqual(['gone.jpg', 'empty.jpg'])
  const posts = await withinLimits(drafts, ['one'])
  expect(posts.map(({ timelineIds }) => timelineIds)).toEqual([['one'], ['one']])
  expect(await Promise.all(posts.map(async ({ link }) => (await files.read(link)).size))).toEqual([30, 20])
})
