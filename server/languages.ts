/** Something in each language of the app. */
export type InLanguages<T> = Record<'en' | 'fr' | 'he' | 'uk', T>

/** What somebody reads who has chosen a language, in English where it is not spoken here. */
export const inLanguage = <T>(texts: InLanguages<T>, language: string): T => texts[spoken(texts, language)]

/** The language itself, or English. What comes from outside can be any word. */
export const spoken = (texts: InLanguages<unknown>, language: string) =>
  Object.hasOwn(texts, language) ? (language as keyof typeof texts) : 'en'
