import { useStore } from 'zustand'
import { createStore } from 'zustand/vanilla'
import { type EncryptedStorage, openEncryptedStorage } from '@/platform/encryptedStorage'
import type { Texts } from './findText'

const LANGUAGE_KEY = 'current_language'
const LIST_LANGUAGES = 'list_languages'
const TRANSLATIONS_KEY = (code: string) => `translations_${code}`

/** The texts of every language, by its code. */
export type Resources = Record<string, { translation: Texts }>

interface Languages {
  current_language?: string
  /** JSON text of the codes that the distribution offers, in its order. */
  list_languages?: string
}

const languages = createStore<Languages>(() => ({}))
let storage: EncryptedStorage | undefined

function write(name: string, text: string) {
  storage?.write(new Map([[name, text]])).catch(() => {})
}

/** A record of this storage that cannot be read counts as absent: there are always other texts to show. */
function read(name: string) {
  try {
    return storage?.read(name) || undefined
  } catch {
    return undefined
  }
}

/** What the app remembers of languages. It outlives a sign-out. */
export const languagesStorage = {
  async open() {
    storage = await openEncryptedStorage('languages')
    languages.setState({ current_language: read(LANGUAGE_KEY), list_languages: read(LIST_LANGUAGES) })
  },
  current: () => languages.getState().current_language,
  list: () => languages.getState().list_languages,
}

export const loadLanguageFromStorage = () => languagesStorage.current() || 'en'

export function saveLanguageToStorage(code: string) {
  if (code === languagesStorage.current()) return
  languages.setState({ [LANGUAGE_KEY]: code })
  write(LANGUAGE_KEY, code)
}

export function saveListLanguagesToStorage(codes: string[]) {
  const list = JSON.stringify(codes)
  languages.setState({ [LIST_LANGUAGES]: list })
  write(LIST_LANGUAGES, list)
}

export function saveTranslationsToStorage(code: string, resources: Resources) {
  write(TRANSLATIONS_KEY(code), JSON.stringify(resources))
}

/** Every copy holds all languages. Whoever has chosen another one since has the copy of the one before. */
export function loadTranslationsFromStorage(code: string): Resources | null {
  for (const each of [code, ...offered()]) {
    const resources = parsed(read(TRANSLATIONS_KEY(each)))
    if (resources) return resources as Resources
  }
  return null
}

const offered = () => (parsed(languagesStorage.list()) ?? []) as string[]

function parsed(text?: string): unknown {
  try {
    return JSON.parse(text ?? 'null')
  } catch {
    return null
  }
}

export const useStoredLanguage = () => useStore(languages, (state) => state.current_language)
export const useListLanguages = () => useStore(languages, (state) => state.list_languages)
