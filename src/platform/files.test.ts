/*
 * Stores files while the browser refuses its folder, then starts again with a folder and checks
 * that the old addresses still find, replace and remove them.
 */
import { storageFactory } from 'opfs-mock'
import { expect, test, vi } from 'vitest'

const noFolder = { getDirectory: () => Promise.reject(new DOMException('Not here', 'SecurityError')) }

async function start(storage: object | undefined) {
  // The module takes `storage` from `navigator` once, while it loads. So the stub has to stand
  // before a fresh import, which also plays the restart.
  vi.resetModules()
  vi.stubGlobal('navigator', { storage })
  return (await import('./files')).files
}

/** Longer than what is written at once. */
const film = new Blob([new Uint8Array(9_000_000).fill(7), 'the end'], { type: 'video/mp4' })

test('a browser without a folder for files keeps them all the same, also across a restart', async () => {
  const address = await (await start(noFolder)).keep(URL.createObjectURL(film), 'first steps.mp4')
  await (await start(noFolder)).keepBytes(new Uint8Array([1]), 'other.jpg')

  // An update has brought the folder meanwhile.
  const files = await start(storageFactory())
  const kept = await files.read(address)
  expect([kept.type, kept.size, await kept.slice(-7).text()]).toEqual(['video/mp4', film.size, 'the end'])
  expect(await files.info(address)).toMatchObject({ size: film.size })

  await files.removeOthers((name) => name !== 'other.jpg')
  expect(await files.info('/device/other.jpg')).toBeUndefined()
  // The name now exists in the folder, too. A size of 2 instead of 9,000,007 shows that the new
  // content is found.
  await files.keepBytes(new Uint8Array([1, 2]), 'first steps.mp4')
  expect(await files.info(address)).toMatchObject({ size: 2 })
  await files.remove(address)
  expect(await files.info(address)).toBeUndefined()
})
