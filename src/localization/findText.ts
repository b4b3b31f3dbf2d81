/** Texts by key. A group holds more of them, addressed as "group.key". */
export type Texts = { [key: string]: string | Record<string, string> }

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

interface Variant {
  count?: number
  context?: string | number
}

/** A text before its values are put in, with the language in which it was found and the one that was asked for. */
interface Found {
  text: string
  code: string
  language: string
}

/** The text of a key in a language, else in English. The local server finds the words of its notifications with it. */
export function findText(
  textsIn: (language: string) => Texts | undefined,
  language: string,
  key: string,
  { count, context }: Variant,
): Found | undefined {
  const contextual = context === undefined ? undefined : `${key}_${context}`
  const dual = count !== undefined && Math.abs(count) === 2 ? '_dual' : undefined // Hebrew has a word for two days
  for (const code of new Set([language, 'en'])) {
    const plural = count !== undefined && isPlural(code, count) ? '_plural' : undefined
    const candidates = [
      contextual && dual && contextual + dual,
      contextual && plural && contextual + plural,
      contextual,
      dual && key + dual,
      plural && key + plural,
      key,
    ]
    for (const candidate of candidates) {
      const text = candidate && find(textsIn(code), candidate)
      if (text) return { text, code, language }
    }
  }
}

const commaInDecimals = ['fr', 'uk', 'de', 'pt']

/** A number as a language writes it: "3.5", in French "3,5". */
export function numberIn(language: string, value: number, decimals?: number) {
  const text = decimals === undefined ? String(value) : value.toFixed(decimals)
  return commaInDecimals.includes(language.slice(0, 2)) ? text.replace('.', ',') : text
}

/** A value's place in a text, with a French "de" before it, and a word after it. */
const place = /(de )?(\*\*)?\{\{\s*(\w+)\s*\}\}( (?=\p{L}))?/gu
const isNumber = (value: string) => /^\d[\d.,]*$/.test(value)
/** A name may stand in a sign that isolates it from the letters around. */
const beginsWithVowel = (value: string) => /^\u2068?[aeiouœæ]/i.test(value.normalize('NFD'))

/** Puts the values in. French elides before a vowel: "d’Emma". A number stays on one line with its unit. */
export function fillText({ text, code, language }: Found, values: Record<string, unknown>) {
  const filled = text.replace(place, (_, of = '', emphasis = '', name, space = '', at: number) => {
    const given = values[name] ?? ''
    const value = typeof given === 'number' ? numberIn(language, given) : String(given)
    const isPreposition = of && code === 'fr' && !/\p{L}$/u.test(text.slice(0, at)) // not the end of a word
    const preposition = isPreposition && beginsWithVowel(value) ? 'd’' : of
    return preposition + emphasis + value + (space && isNumber(value) ? '\u00a0' : space)
  })
  return inDirection(filled, code)
}

/** The first letter decides in which direction a text is set. This sign is one, and takes no room. */
const rightToLeft = '\u200f'

/** A sentence runs as its language does, also when it begins with a name in other letters. */
const inDirection = (text: string, code: string) =>
  code === 'he' && !/^[^\p{L}]*\p{Script=Hebrew}/u.test(text) ? rightToLeft + text : text
