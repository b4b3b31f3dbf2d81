import { getCalendars, getLocales } from 'expo-localization'

/** The first language of the device, and its region. Both can be unknown. */
export function deviceLocale(): { languageCode: string | null; regionCode: string | null } {
  const [first] = getLocales()
  return { languageCode: first?.languageCode ?? null, regionCode: first?.regionCode ?? null }
}

/** The name of the time zone, as in "Europe/Paris", if the device knows it. */
export const deviceTimeZone = (): string | null => getCalendars()[0]?.timeZone ?? null

/** Says which language the texts are in. A phone asks nobody. */
export function announceLanguage(_code: string) {}
