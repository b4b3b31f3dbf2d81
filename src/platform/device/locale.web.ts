import { standIn } from '../browser/standIn'

export function deviceLocale(): { languageCode: string | null; regionCode: string | null } {
  const locale = browserLocale()
  return {
    languageCode: standIn('language') ?? locale?.language ?? null,
    regionCode: standIn('region') ?? locale?.region ?? null,
  }
}

export const deviceTimeZone = (): string | null => Intl.DateTimeFormat().resolvedOptions().timeZone ?? null

/** Tells screen readers how to speak, and the browser that there is nothing to translate. */
export function announceLanguage(code: string) {
  document.documentElement.lang = code
}

/** Some systems add what is no language, as in "en-US@posix". */
function browserLocale() {
  try {
    return new Intl.Locale(navigator.language.replace(/[@.].*/, ''))
  } catch {
    return undefined
  }
}
