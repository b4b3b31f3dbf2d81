import { storageFactory } from 'opfs-mock'
import { expect, test, vi } from 'vitest'

test.each([
  ['has no service workers', undefined],
  ['forbids them', { register: async () => undefined, getRegistration: async () => undefined }],
])('a browser that %s keeps no file, and says so', async (_, serviceWorker) => {
  vi.resetModules()
  vi.stubGlobal('navigator', { storage: storageFactory(), serviceWorker })
  const { files } = await import('./files')
  await expect(files.keepBytes(new Uint8Array([1]), 'photo.jpg')).rejects.toThrow('no service worker')
  vi.unstubAllGlobals()
})
