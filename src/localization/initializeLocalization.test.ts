/*
 * Starts the localization again and again against a faked distribution and a fresh in-memory
 * database, and checks which texts win: downloaded, kept or built-in. Within one test the database
 * outlives each start, as on a real device, while the modules do not.
 */
import { IDBFactory } from 'fake-indexeddb'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

/** What the distribution answers, by file. Everything else cannot be reached. */
let distribution: Record<string, object | Promise<object>> = {}

beforeEach(() => {
  globalThis.indexedDB = new IDBFactory()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  vi.stubGlobal('fetch', async (address: string) => {
    // The answer may be a promise, which lets a test hold a file back.
    const answer = await distribution[new URL(address).pathname.split('/').pop() ?? '']
    if (!answer) throw new TypeError('Failed to fetch')
    return Response.json(answer)
  })
})
afterEach(() => vi.unstubAllGlobals())

/** The app starts anew on the same device, and says "today". */
async function start() {
  // initializeLocalization remembers its first run in the module, so without a reset a second
  // start would do nothing.
  vi.resetModules()
  const { initializeLocalization } = await import('./initializeLocalization')
  const { t } = await import('./translate')
  await initializeLocalization()
  return t('today')
}

const manifest = { timestamp: 1, content: { en: ['en.json'], uk: ['uk.json'] } }

test('without a connection the last texts stay, and a first start shows the built-in ones', async () => {
  distribution = {}
  expect(await start()).toBe('Today')
  distribution = { 'manifest.json': manifest, 'en.json': { today: 'This very day' }, 'uk.json': { today: 'Сьогодні' } }
  expect(await start()).toBe('This very day')
  distribution = {}
  expect(await start()).toBe('This very day')
})

test('whoever has chosen another language since reads it without a connection, too, and never a key', async () => {
  distribution = {
    'manifest.json': manifest,
    'en.json': { yesterday: 'The day before' },
    'uk.json': { today: 'Сьогодні' },
  }
  await start()
  const { saveLanguageToStorage } = await import('./languagesStorage')
  saveLanguageToStorage('uk')
  distribution = {}
  expect(await start()).toBe('Сьогодні')
  const { t } = await import('./translate')
  // Neither downloaded file has this key, so it comes from the built-in English that is laid under
  // the kept texts.
  expect(t('yearCount', { count: 2 })).toBe('2\u00a0years')
})

test('a download that lost the English texts replaces nothing', async () => {
  // The missing English makes downloadTexts throw before it saves anything.
  distribution = { 'manifest.json': manifest, 'uk.json': { today: 'Сьогодні' } }
  expect(await start()).toBe('Today')
})

test('a language that could not be read is shown in English', async () => {
  distribution = { 'manifest.json': manifest, 'en.json': { today: 'This very day' } }
  expect(await start()).toBe('This very day')
})

test('texts that come late take the place of the built-in ones', async () => {
  // Ends the wait for the download almost at once, so the start goes on with the built-in texts
  // while the manifest is still held back.
  vi.stubGlobal('setTimeout', (act: () => void) => setImmediate(act)) // nobody waits long for them
  const arrival = Promise.withResolvers<object>()
  distribution = { 'manifest.json': arrival.promise, 'en.json': { today: 'This very day' } }
  expect(await start()).toBe('Today')
  arrival.resolve(manifest)
  const { t } = await import('./translate')
  // Nothing returns a promise for the late texts, so the test asks until they are in place.
  await expect.poll(() => t('today')).toBe('This very day')
})
