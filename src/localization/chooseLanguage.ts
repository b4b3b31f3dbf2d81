import { deviceLocale } from '@/platform/device/locale'
import { ftueSteps, onlyFollows, store } from '@/store'
import { languagesStorage } from './languagesStorage'

const regional: Record<string, string> = { es: 'es-419', pt: 'pt-BR', zh: 'zh-CN' }

/** Someone who has settled in keeps the language they chose; everybody else gets that of their device. */
export function chooseLanguage(device = deviceLocale().languageCode) {
  const state = store.getState()
  const hasSettledIn = state.authorized && (state.ftueStatus?.step === ftueSteps.STEP_END || onlyFollows(state))
  const { current, list } = languagesStorage
  if (hasSettledIn || !device) return current()
  if (device === 'he' || device === 'iw') return 'he'
  if (device === 'uk' || device === 'ru') return 'uk'
  return list()?.includes(device) ? (regional[device] ?? device) : current()
}
