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

interface Library {
  language: string
  resources: Record<string, { translation: Texts }>
}

const library = createStore<Library>(() => ({ language: 'en', resources: {} }))

export const initI18n = (resources: Library['resources'], language: string) => library.setState({ resources, language })

export const changeLanguage = (language: string) => library.setState({ language })

/** A number as the current language writes it: "3.5", in French "3,5". */
export const writtenNumber = (value: number, decimals?: number) =>
  numberIn(library.getState().language, value, decimals)

/** The text of a key in the current language, else in English, else the key itself. */
export function t<K extends TextKey>(key: K, values: TextOptions<K> = {}): string {
  const { language, resources } = library.getState()
  const found = findText((code) => resources[code]?.translation, language, key, values)
  return found ? fillText(found, values) : key
}

/** `t` for a component, which renders again when the language changes. */
export function useTranslation() {
  const language = useStore(library, (state) => state.language)
  useStore(library, (state) => state.resources)
  return { t, language }
}
