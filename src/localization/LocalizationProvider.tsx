import dayjs from 'dayjs'
import { type PropsWithChildren, useEffect } from 'react'
import { announceLanguage, deviceLocale } from '@/platform/device/locale'
import { ftueSteps, store } from '@/store'
import { languagesStorage, saveLanguageToStorage, useListLanguages, useStoredLanguage } from './languagesStorage'
import { changeLanguage } from './translate'
import 'dayjs/locale/de'
import 'dayjs/locale/en-gb'
import 'dayjs/locale/es'
import 'dayjs/locale/fr'
import 'dayjs/locale/he'
import 'dayjs/locale/pt-br'
import 'dayjs/locale/uk'
import 'dayjs/locale/zh-cn'

const regional: Record<string, string> = { es: 'es-419', pt: 'pt-BR', zh: 'zh-CN' }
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

/** Someone who has settled in keeps the language they chose; everybody else gets that of their device. */
export function chooseLanguage(device = deviceLocale().languageCode) {
  const { authorized, ftueStatus } = store.getState()
  const { current, list } = languagesStorage
  if ((authorized && ftueStatus?.step === ftueSteps.STEP_END) || !device) return current()
  if (device === 'he' || device === 'iw') return 'he'
  if (device === 'uk' || device === 'ru') return 'uk'
  return list()?.includes(device) ? (regional[device] ?? device) : current()
}
