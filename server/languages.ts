import type { IncomingMessage } from 'node:http'

/** Something in each language of the app. */
export type InLanguages<T> = Record<'en' | 'fr' | 'he' | 'uk', T>

/** What somebody reads who has chosen a language, in English where it is not spoken here. */
export const inLanguage = <T>(texts: InLanguages<T>, language: string): T => texts[spoken(texts, language)]

/** The language itself, or English. What comes from outside can be any word. */
export const spoken = (texts: InLanguages<unknown>, language: string) =>
  Object.hasOwn(texts, language) ? (language as keyof typeof texts) : 'en'

/** The first language of a browser that is spoken here. */
export function languageOfBrowser(request: IncomingMessage, texts: InLanguages<unknown>) {
  const wanted = (request.headers['accept-language'] ?? '')
    .split(',')
    .map((each) => each.trim().slice(0, 2).toLowerCase())
  return spoken(texts, wanted.find((code) => Object.hasOwn(texts, code)) ?? 'en')
}

/** What a device calls its language, such as "en" or "pt-BR". Nothing else: it stands in pages, and names texts. */
export const languageFrom = (lang?: string | null) => (lang && /^[a-z]{2,3}(-[a-z\d]{2,8})*$/i.test(lang) ? lang : null)
