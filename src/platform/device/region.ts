import { deviceLocale } from './locale'

/** Whether the device's first locale is one of Israel, where Brisvale has a partner of its own. */
export function isInIsrael() {
  const { regionCode } = deviceLocale()
  return regionCode === 'IL' || regionCode === 'ISR'
}
