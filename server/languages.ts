/** Something in each language of the app. */
export type InLanguages<T> = Record<'en' | 'fr' | 'he' | 'uk', T>

/** What somebody reads who has chosen a language, in English where it is not spoken here. */
export const inLanguage = <T>(texts: InLanguages<T>, language: string): T =>
  texts[language as keyof InLanguages<T>] ?? texts.en
