import { loadScript } from '@/platform/app/loadScript'
import { fetchAllTexts } from '@/platform/services/translations'
import { sleep } from '@/platform/sleep'
import { chooseLanguage } from './chooseLanguage'
import type { Texts } from './findText'
import {
  languagesStorage,
  loadLanguageFromStorage,
  loadTranslationsFromStorage,
  type Resources,
  saveListLanguagesToStorage,
  saveTranslationsToStorage,
} from './languagesStorage'
import { initI18n } from './translate'

/** How long the splash may wait for fresh texts. Until they are there, the ones at hand are good enough. */
const downloadTimeout = 3000

let initializing: Promise<void> | undefined

/**
 * Brings the texts in place: fresh ones from their distribution, else the last ones seen, else the built-in. Once
 * begun, every call waits for the same ones.
 */
export function initializeLocalization() {
  initializing ??= initialize()
  return initializing
}

async function initialize() {
  await languagesStorage.open().catch(() => {})
  const language = loadLanguageFromStorage()
  const download = downloadTexts(language)
  const fresh = await Promise.race([download, sleep(downloadTimeout)])
  const kept = fresh ? null : loadTranslationsFromStorage(language)
  const builtIn = loadBuiltIn(!fresh && !kept)
  let texts = fresh ?? withEnglish(await builtIn, kept)
  // Somebody who develops has just changed them, and the server answers with the former ones until it has restarted.
  if (__DEV__) texts = { ...texts, en: { translation: await builtIn } }
  initI18n(texts, languagesStorage.current() ?? chooseLanguage() ?? language) // a first splash speaks as the device does
  if (!fresh) download.then((late) => late && initI18n(late, loadLanguageFromStorage()))
}

async function downloadTexts(language: string): Promise<Resources | undefined> {
  try {
    const texts = await fetchAllTexts()
    const resources: Resources = Object.fromEntries(texts.map(([code, translation]) => [code, { translation }]))
    // Every other language falls back to English: without it, people would read keys.
    if (!Object.keys(resources.en?.translation ?? {}).length) throw new Error('The English texts are missing')
    saveListLanguagesToStorage(texts.map(([code]) => code))
    saveTranslationsToStorage(language, resources)
    return resources
  } catch (error) {
    console.warn('Error init languages from OTA Client, loading from storage', error)
    return undefined
  }
}

const loadEnglish = () => import('./english')

/**
 * Loaded at each start, so that a browser has them for one without a connection. Where there are no others, people would
 * read keys: the splash waits until these have come.
 */
const loadBuiltIn = (areNeeded: boolean): Promise<Texts> =>
  (areNeeded ? loadScript(loadEnglish) : loadEnglish()).then(
    ({ english }) => english,
    () => ({}),
  )

/** Texts that were kept by an older app lack what has come since: whatever is missing is there in English. */
const withEnglish = (builtIn: Texts, kept?: Resources | null): Resources => ({
  ...kept,
  en: { translation: { ...builtIn, ...kept?.en?.translation } },
})
