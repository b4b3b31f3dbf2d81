import { deviceLocale } from '@/platform/device/locale'
import { store } from '@/store'
import { languagesStorage } from './languagesStorage'

const regional: Record<string, string> = { es: 'es-419', pt: 'pt-BR', zh: 'zh-CN' }

/**
 * Whoever is signed in has the language of their account, in which the service names their albums, too. An account begins
 * with the language of its first device, as all visitors have it.
 */
export function chooseLanguage(device = deviceLocale().languageCode) {
  const { current, list } = languagesStorage
  if (store.getState().userId || !device) return current()
  if (device === 'he' || device === 'iw') return 'he'
  if (device === 'uk' || device === 'ru') return 'uk'
  return list()?.includes(device) ? (regional[device] ?? device) : current()
}
