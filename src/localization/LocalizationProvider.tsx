import dayjs from 'dayjs'
import { type PropsWithChildren, useEffect } from 'react'
import { announceLanguage } from '@/platform/device/locale'
import { chooseLanguage } from './chooseLanguage'
import { saveLanguageToStorage, useListLanguages, useStoredLanguage } from './languagesStorage'
import { changeLanguage } from './translate'
import 'dayjs/locale/de'
import 'dayjs/locale/en-gb'
import 'dayjs/locale/es'
import 'dayjs/locale/fr'
import 'dayjs/locale/he'
import 'dayjs/locale/pt-br'
import 'dayjs/locale/uk'
import 'dayjs/locale/zh-cn'

const dateLocales: Record<string, string> = { 'es-419': 'es' }

/** Applies the language of the interface, and again whenever another one is stored or there are others to choose. */
export function LocalizationProvider({ children }: PropsWithChildren) {
  const stored = useStoredLanguage()
  const offered = useListLanguages()

  // biome-ignore lint/correctness/useExhaustiveDependencies: both are reasons to choose again
  useEffect(() => {
    const code = chooseLanguage()
    if (!code) return
    changeLanguage(code)
    announceLanguage(code)
    saveLanguageToStorage(code)
    dayjs.locale(dateLocales[code] ?? code.toLowerCase())
  }, [stored, offered])

  return children
}
