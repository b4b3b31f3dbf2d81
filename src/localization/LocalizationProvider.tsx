import { type PropsWithChildren, useEffect } from 'react'
import { announceLanguage } from '@/platform/device/locale'
import { chooseLanguage } from './chooseLanguage'
import { saveLanguageToStorage, useListLanguages, useStoredLanguage } from './languagesStorage'
import { changeLanguage } from './translate'
import './dateLanguage' // not with the first script: dates come later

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
  }, [stored, offered])

  return children
}
