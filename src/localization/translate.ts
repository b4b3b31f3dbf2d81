import { useStore } from 'zustand'
import { createStore } from 'zustand/vanilla'
import type { english } from './english'
import { fillText, findText, numberIn, type Texts } from './findText'

type English = typeof english
type Plain = { [K in keyof English]: English[K] extends string ? K : never }[keyof English]
type Grouped = {
  [K in keyof English]: English[K] extends string ? never : `${K & string}.${keyof English[K] & string}`
}[keyof English]
type Written = Plain | Grouped
/** A text can be asked for without its suffix: the count or the context in the options chooses the variant. */
type WithoutSuffix<K> = K extends `${infer Base}_${string}` ? Base : never
/** A key that says in English what it stands for; only other languages have a text for it. */
type Literal = 'Reset password'

export type TextKey = Written | WithoutSuffix<Written> | Literal

type Suffix<K extends string, W = Written> = W extends `${K}_${infer S}` ? S : never
type Context<S> = S extends 'plural' ? never : S extends `${infer C}_plural` ? C : S
/** Numbered variants are often chosen by a position. */
type Numbered<C> = C extends `${number}` ? number : never

/** What fills a text, and what chooses among its variants. */
export interface TextOptions<K extends TextKey = TextKey> {
  count?: number
  context?: Context<Suffix<K>> | Numbered<Context<Suffix<K>>>
  [value: string]: unknown
}

type Translate = <K extends TextKey>(key: K, values?: TextOptions<K>) => string

interface Library {
  language: string
  resources: Record<string, { translation: Texts }>
  t: Translate
}

/** Each has a `t` of its own, so that whatever remembers a text by its `t` notices another language and fresh texts. */
const createLibrary = (resources: Library['resources'], language: string): Library => ({
  language,
  resources,
  t(key, values = {}) {
    const found = findText((code) => resources[code]?.translation, language, key, values)
    return found ? fillText(found, values) : key
  },
})

const library = createStore<Library>(() => createLibrary({}, 'en'))

export const initI18n = (resources: Library['resources'], language: string) =>
  library.setState(createLibrary(resources, language))

export function changeLanguage(language: string) {
  const { resources, language: current } = library.getState()
  if (language !== current) initI18n(resources, language)
}

/** Tells the language now, and each other one before anything is drawn anew for it. To be called before that can be. */
export function followLanguage(follow: (language: string) => void) {
  follow(library.getState().language)
  library.subscribe(({ language }) => follow(language))
}

/** A number as the current language writes it: "3.5", in French "3,5". */
export const writtenNumber = (value: number, decimals?: number) =>
  numberIn(library.getState().language, value, decimals)

/**
 * The text of a key in the current language, else in English, else the key itself. For what is said once, such as a
 * message; what stays on screen takes its `t` from `useTranslation`.
 */
export const t: Translate = (key, values) => library.getState().t(key, values)

/** For every component that writes a text, a number or a date: it is drawn again when the language changes. */
export const useTranslation = () => useStore(library)
