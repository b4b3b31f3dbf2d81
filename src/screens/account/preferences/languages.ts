import { useListLanguages } from '@/localization/languagesStorage'

/** The languages that can be chosen, each by its own name, in the order in which they are offered. */
const languages = [
  { title: 'English', locale: 'en' },
  { title: 'Français', locale: 'fr' },
  { title: 'עִברִית', locale: 'he' },
  { title: 'Português', locale: 'pt-BR' },
  { title: 'Español (LatAm)', locale: 'es-419' },
  { title: 'English (UK)', locale: 'en-GB' },
  { title: 'Deutsch', locale: 'de' },
  { title: '中文', locale: 'zh-CN' },
  { title: 'Українська', locale: 'uk' },
]

/** While nobody has told which texts there are. */
const usual = ['en', 'he', 'uk', 'fr']

export const titleOf = (locale?: string) => languages.find((language) => language.locale === locale)?.title ?? ''

export function useOfferedLanguages() {
  const list = useListLanguages()
  const offered: string[] = list ? JSON.parse(list) : usual
  return languages.filter(({ locale }) => offered.includes(locale))
}
