import { useStore } from 'zustand'
import { createStore } from 'zustand/vanilla'
import type { english } from './english'

/** Texts by key. A group holds more of them, addressed as "group.key". */
export type Texts = { [key: string]: string | Record<string, string> }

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

export const initTexts = (resources: Library['resources'], language: string) =>
  library.setState({ resources, language })

export const changeLanguage = (language: string) => library.setState({ language })

const pluralAboveOne = ['fr', 'pt', 'he', 'uk']

/** The sign does not matter: one day before a birth is one day. */
function isPlural(language: string, signedCount: number) {
  const count = Math.abs(signedCount)
  const base = language.slice(0, 2)
  if (base === 'zh') return false
  return pluralAboveOne.includes(base) ? count > 1 : count !== 1
}

function find(texts: Texts | undefined, key: string) {
  const [group = '', inner] = key.split('.')
  const found = texts?.[key] ?? texts?.[group]
  const text = typeof found === 'object' ? found[inner ?? ''] : key.includes('.') ? undefined : found
  return text || undefined
}

const commaInDecimals = ['fr', 'uk', 'de', 'pt']

/** A number as the current language writes it: "3.5", in French "3,5". */
export function writtenNumber(value: number, decimals?: number) {
  const text = decimals === undefined ? String(value) : value.toFixed(decimals)
  return commaInDecimals.includes(library.getState().language.slice(0, 2)) ? text.replace('.', ',') : text
}

/** A value's place in a text, with a French "de" before it, and a word after it. */
const place = /((?<!\p{L})de )?(\*\*)?\{\{\s*(\w+)\s*\}\}( (?=\p{L}))?/gu
const isNumber = (value: string) => /^\d[\d.,]*$/.test(value)
/** A name may stand in a sign that isolates it from the letters around. */
const beginsWithVowel = (value: string) => /^\u2068?[aeiouœæ]/i.test(value.normalize('NFD'))

/** Puts the values in. French elides before a vowel: "d’Emma". A number stays on one line with its unit. */
function fill(text: string, code: string, values: Record<string, unknown>) {
  return text.replace(place, (_, of = '', emphasis = '', name, space = '') => {
    const given = values[name] ?? ''
    const value = typeof given === 'number' ? writtenNumber(given) : String(given)
    const preposition = of && code === 'fr' && beginsWithVowel(value) ? 'd’' : of
    return preposition + emphasis + value + (space && isNumber(value) ? '\u00a0' : space)
  })
}

/** The first letter decides in which direction a text is set. This sign is one, and takes no room. */
const rightToLeft = '\u200f'

/** A sentence runs as its language does, also when it begins with a name in other letters. */
const inDirection = (text: string, code: string) =>
  code === 'he' && !/^[^\p{L}]*\p{Script=Hebrew}/u.test(text) ? rightToLeft + text : text

/** The text of a key in the current language, else in English, else the key itself. */
export function t<K extends TextKey>(key: K, values: TextOptions<K> = {}): string {
  const { count, context } = values
  const { language, resources } = library.getState()
  const contextual = context === undefined ? undefined : `${key}_${context}`
  for (const code of new Set([language, 'en'])) {
    const plural = count !== undefined && isPlural(code, count) ? '_plural' : undefined
    const candidates = [contextual && plural && contextual + plural, contextual, plural && key + plural, key]
    for (const candidate of candidates) {
      const text = candidate && find(resources[code]?.translation, candidate)
      if (text) return inDirection(fill(text, code, values), code)
    }
  }
  return key
}

/** `t` for a component, which renders again when the language changes. */
export function useTranslation() {
  const language = useStore(library, (state) => state.language)
  useStore(library, (state) => state.resources)
  return { t, language }
}
